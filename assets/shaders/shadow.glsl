// The round shadows of people and everything else that moves. Their squares are like those in sprite.glsl.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 corner;
layout(location = 2) in vec4 paint;
uniform mat4 toClip;
out vec2 place;
out vec4 tone;

void main() {
    place = corner.xy;
    tone = paint;
    gl_Position = toClip * vec4(position, 1.);
}

// pixel
in vec2 place;
in vec4 tone;
uniform float isMeasured;       // 1 while the light that is left goes into the picture's alpha, 0 while it is coloured
out vec4 colour;

void main() {
    colour = vec4(tone.rgb, 1. - isMeasured * tone.a * fall(0.3, 1., length(place)));
}
