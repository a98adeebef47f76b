// The light of the world. Light.cs contains the same formula. All colours here are amounts of light.
const vec3 sun = vec3(-0.5083, 0.7874, -0.3488);
const vec3 towardsEye = vec3(0., 0.7304, -0.6831);
uniform vec3 sunColour;
uniform vec3 skyColour;
uniform vec3 haze;

vec3 linear(vec3 colour) { return pow(colour, vec3(2.2)); }

// Falls smoothly from 1 to 0 while a value grows from one limit to the other.
float fall(float from, float to, float value) { return 1. - smoothstep(from, to, value); }

vec3 lit(vec3 albedo, float open, vec3 normal, vec3 eye, float shadow) {
    float facing = clamp(dot(normal, eye), 0., 1.);
    float sunny = clamp((dot(normal, sun) + 0.18) / 1.18, 0., 1.);
    vec3 warm = mix(vec3(1.25, 0.80, 0.62), vec3(1.), smoothstep(0., 0.55, sunny));
    vec3 sky = mix(vec3(0.49, 0.29, 0.18), skyColour, smoothstep(-0.9, 0.9, normal.y)) * open;
    vec3 fill = vec3(0.22, 0.18, 0.15) * facing * open;
    float rim = 0.16 * pow(1. - facing, 3.5) * (0.35 + 0.65 * clamp(normal.y + 0.2, 0., 1.)) * open
        * (0.4 + 0.6 * shadow);
    return albedo * (sunColour * warm * sunny * shadow * mix(0.62, 1., open) + sky + fill) + vec3(1., 0.86, 0.66) * rim;
}

// Converts amounts of light to the screen's colours. Very bright ones are dimmed gently, so that they don't all turn
// white.
vec3 toned(vec3 colour) {
    colour = min(colour, vec3(0.55)) + 0.45 * (1. - exp(-max(colour - 0.55, 0.) / 0.45));
    colour = pow(max(colour, 0.), vec3(1. / 2.2));
    return mix(vec3(dot(colour, vec3(0.3, 0.59, 0.11))), colour, 1.10);
}

#ifdef FULL
uniform sampler2D shadowMap;

// Returns the share of the sunlight that reaches a point of the shadow map. Points outside the map get all of it.
float sunlight(vec3 at) {
    if (at.z > 1. || any(greaterThan(abs(at.xy - 0.5), vec2(0.499)))) return 1.;
    float light = 0.;
    for (int i = -2; i <= 2; i++)
        for (int j = -2; j <= 2; j++)
            light += step(at.z, texture(shadowMap, at.xy + vec2(i, j) * 1.15 / 2048.).r);
    return light / 25.;
}
#endif
