// Blurs the shadows a little, and the places where things touch the ground by half a metre.
layout(location = 0) in vec3 position;
out vec2 place;

void main() {
    place = position.xz;
    gl_Position = vec4(position.xz * 2. - 1., 0., 1.);
}

// pixel
in vec2 place;
uniform sampler2D rough;
uniform vec2 start;
uniform float share;
uniform float metre;
out vec4 colour;

void main() {
    vec2 at = start + place * share;
    float shadow = 0., contact = 0.;
    for (int i = -1; i <= 1; i++)
        for (int j = -1; j <= 1; j++)
            shadow += texture(rough, at + vec2(i, j) * 0.035 * metre).r;
    for (int i = 0; i < 24; i++) {
        float turn = float(i) * 2.399963;
        contact += texture(rough, at + vec2(cos(turn), sin(turn)) * sqrt((float(i) + 0.5) / 24.) * 0.42 * metre).g;
    }
    colour = vec4(shadow / 9., min(contact / 24. * 1.35, 1.), 0., 1.);
}
