// The shadows of moving things. Their squares are like those in sprite.glsl, but hang 0.15 metres above the ground.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 corner;
layout(location = 2) in vec4 paint;
uniform mat4 toClip;
uniform vec3 camera;
uniform vec2 mapCorner;
out vec3 place;
out vec4 tone;
out vec2 behind;                // where the map of shadows shows the ground behind this point

void main() {
    place = vec3(corner.xy, corner.z * 127.);
    tone = paint;
    vec3 ground = position + (position - camera) * 0.15 / (camera.y - position.y);
    behind = (ground.xz - sun.xz / sun.y * ground.y - mapCorner) / 128.;
    gl_Position = toClip * vec4(position, 1.);
}

// pixel
in vec3 place;
in vec4 tone;
in vec2 behind;
uniform sampler2D shadeMap;
out vec4 colour;

void main() {
    colour = tone;
    if (place.z < 1.5)          // round and soft
        colour.a *= fall(0.3, 1., length(place.xy));
    else {                      // square, but not where the ground is in the shade already
        float shade = texture(shadeMap, behind).r;
        colour.a *= fall(0.93, 1., max(abs(place.x), abs(place.y))) * (1. - shade * mix(0.5, 1., shade));
    }
}
