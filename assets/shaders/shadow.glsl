// The shadows of moving things. Their squares are like those in sprite.glsl, but hang 0.15 metres above the ground.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 corner;
layout(location = 2) in vec4 paint;
uniform mat4 toClip;
uniform vec3 camera;
uniform vec2 mapCorner;
uniform float bakedShadow;
out vec3 place;
out vec4 tone;
out vec3 kept;                  // colour of a square shadow, by which the ground is multiplied
out vec2 behind;                // where the map of shadows shows the ground behind this point

void main() {
    place = vec3(corner.xy, corner.z * 127.);
    tone = paint;
    vec3 ground = position + (position - camera) * 0.15 / (camera.y - position.y);
    behind = (ground.xz - sun.xz / sun.y * ground.y - mapCorner) / 128.;
    kept = keptInShadow(bakedShadow);
    gl_Position = toClip * vec4(position, 1.);
}

// pixel
in vec3 place;
in vec4 tone;
in vec3 kept;
in vec2 behind;
uniform sampler2D shadeMap;
uniform float isMeasured;       // 1 while the light that is left in round shadows goes into the picture's alpha
out vec4 colour;

void main() {
    if (place.z < 1.5)          // round and soft
        colour = vec4(tone.rgb, 1. - tone.a * fall(0.3, 1., length(place.xy)) * isMeasured);
    else {                      // square, but not where the ground is in the shade already
        float shade = texture(shadeMap, behind).r;
        float dark = fall(0.93, 1., max(abs(place.x), abs(place.y))) * (1. - shade * mix(0.5, 1., shade));
        colour = vec4(kept, 1.) * dark;
    }
}
