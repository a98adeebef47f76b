// Soft, flat shapes. Each is a square whose corners carry their place in it and the kind of shape. A formula computes
// the transparency of every pixel from these.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 corner;
layout(location = 2) in vec4 paint;
uniform mat4 toClip;
out vec3 place;
out vec4 tone;

void main() {
    place = vec3(corner.xy, corner.z * 127.);
    tone = paint;
    gl_Position = toClip * vec4(position, 1.);
}

// pixel
in vec3 place;
in vec4 tone;
out vec4 colour;

void main() {
    float away = length(place.xy);
    int kind = int(place.z + 0.5);
    colour = tone;
    if (kind == 0) {            // dust, darker below
        float low = smoothstep(0., 0.95, -place.y + place.x * 0.3);
        colour.rgb *= vec3(1. - 0.05 * low, 1. - 0.13 * low, 1. - 0.24 * low);
        colour.a *= fall(0.55, 1., away);
    } else if (kind == 1)       // the shadow under a moving thing
        colour.a *= fall(0.3, 1., away);
    else if (kind == 2)         // disc
        colour.a *= fall(0.96, 1., away);
    else if (kind == 3)         // ring
        colour.a *= fall(0.97, 1., away) * smoothstep(0.80, 0.83, away);
    else if (kind == 4)         // star
        colour.a *= fall(0.05, 0.16, abs(place.x * place.y) * 4. + away * away * 0.12) * fall(0.8, 1., away);
    else if (kind == 5)         // rays
        colour.a *= fall(-0.1, 0.1, cos(atan(place.y, place.x) * 16.)) * fall(0.1, 1., away);
    else if (kind == 6)         // band
        colour.a *= fall(0.6, 1., abs(place.x));
    else if (kind == 7)         // patch
        colour.a *= fall(0.93, 1., abs(place.x)) * fall(0.93, 1., abs(place.y));
    else {                      // corner: two sides of a round frame, which meet at the top right
        float rim = length(max(place.xy - vec2(0.1), 0.)) + min(max(place.x, place.y) - 0.1, 0.);
        float ends = max(-place.x, -place.y);
        colour.a *= fall(0.82, 0.88, rim) * smoothstep(0.42, 0.48, rim) * fall(0.8, 0.86, ends);
    }
}
