// Everything solid. In soft quality the colours already contain their light; in full quality this shader adds it.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normal;    // w: how far the wind may move the corner; 1 is a quarter of a metre
layout(location = 2) in vec4 paint;
uniform mat4 toClip;
uniform vec3 camera;
uniform vec2 hazeRange;
uniform float time;
out vec4 tone;
out float far;
out vec3 point;
#ifdef FULL
out vec3 facing;
#endif

// Swings smoothly between -1 and 1.
vec2 wave(vec2 at) {
    at = abs(fract(at) * 2. - 1.);
    return at * at * (6. - 4. * at) - 1.;
}

void main() {
    tone = paint;
    // The wind consists of slow gusts that run over the land, and of a quicker trembling of each plant.
    vec2 wind = wave(vec2(
        time * 0.23 - position.x * 0.045 - position.z * 0.02,
        time * 0.71 - position.x * 0.31 + position.z * 0.23));
    point = position;
    point.xz += normal.w * 0.25 * (wind.x * 0.6 + wind.y * 0.4) * vec2(1., 0.3);
    far = smoothstep(hazeRange.x, hazeRange.y, distance(camera, point)) * 0.72;
    gl_Position = toClip * vec4(point, 1.);
#ifdef FULL
    facing = normal.xyz;
#endif
}

// pixel
in vec4 tone;
in float far;
in vec3 point;
out vec4 colour;
#ifdef FULL
in vec3 facing;
uniform vec3 camera;
uniform mat4 toSun;
#endif
#ifdef GLASS
uniform vec3 feet;              // feet of the person who is seen through the thing
uniform vec3 towardsViewer;     // level direction from the feet to the camera
uniform vec2 middle;            // middle of the transparent part, in pixels
uniform float radius;           // radius of the transparent part, in pixels; the same for the whole thing
uniform vec2 drawn;             // only pixels at least as solid as x, and less solid than y, are drawn

// Returns how solid the pixel is, from 0 to 1. Around the person, only the floor and what is behind the person's back
// stay solid.
float left() {
    vec3 away = point - feet;
    return 1. - fall(0.5, 1., distance(gl_FragCoord.xy, middle) / radius)
        * smoothstep(-0.45, 0., dot(away, towardsViewer)) * smoothstep(0., 0.3, away.y);
}
#endif

void main() {
#ifdef GLASS
    float solid = left();
    if (solid < drawn.x || solid >= drawn.y) discard;
#endif
#ifdef FULL
    vec3 normal = normalize(facing);
    vec3 eye = normalize(camera - point);
    vec3 inSun = (toSun * vec4(point + normal * 0.05, 1.)).xyz * 0.5 + 0.5;
    float light = sunlight(inSun);
    float gloss = max(dot(normal, normalize(sun + eye)), 0.);
    vec3 surface = lit(linear(tone.rgb), tone.a, normal, eye, light)
        + vec3(1., 0.92, 0.78) * (0.22 * pow(gloss, 60.) + 0.05 * pow(gloss, 12.)) * light * tone.a;
    colour = vec4(mix(toned(surface), haze, far), 1.);
#else
    colour = vec4(mix(tone.rgb, haze, far), 1.);
#endif
#ifdef GLASS
    colour.a = solid;
#endif
}
