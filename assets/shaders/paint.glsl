// Paints a part of the ground as seen from above, with its light: soil, paving, grass, and the sand on top.
layout(location = 0) in vec3 position;
uniform vec4 region;        // corner and size in metres
uniform vec2 tile;
out vec2 place;

void main() {
    place = region.xy + position.xz * region.zw;
    gl_Position = vec4((place - tile) / 8. * 2. - 1., 0., 1.);
}

// pixel
in vec2 place;
uniform vec2 tile;
uniform vec2 mapCorner;
uniform sampler2D sandMap;      // x and z of the normal, darkness caused by the sand around, height in metres
uniform sampler2D shadeMap;     // shadows, and the places where things touch the ground
uniform sampler2D soil;
uniform sampler2D paving;
uniform sampler2D stones;       // leads from each pixel to the middle of its flagstone
uniform sampler2D grass;
uniform sampler2D ripple;
uniform int pathCount;
uniform vec4 paths[32];
uniform vec4 pathWidths[32];
uniform int ringCount;
uniform vec4 rings[8];          // middle, inner and outer radius of each meadow
uniform float bakedShadow;      // darkness of painted shadows; 0 in full quality, which computes shadows in every frame
out vec4 colour;

// Returns a place on the shade map. Places beyond the tile's left and near side are moved back inside, because the
// shadows there may not be drawn yet.
vec2 onShadeMap(vec2 at) {
    return (max(at, tile + 1. / 32.) - mapCorner) / 128.;
}

float pathDistance(vec2 at) {
    float nearest = 99.;
    for (int i = 0; i < pathCount; i++) {
        vec2 along = paths[i].zw - paths[i].xy;
        float share = clamp(dot(at - paths[i].xy, along) / (dot(along, along) + 1e-6), 0., 1.);
        nearest = min(nearest, distance(at, paths[i].xy + along * share) - pathWidths[i].x);
    }
    return nearest;
}

// Returns how far the pixel is from the middle of a meadow. Waves are added, so that the meadow isn't a perfect circle.
float ringDistance(int i) {
    vec2 away = place - rings[i].xy;
    float turn = atan(away.y, away.x);
    float bay = sin(turn * 5. + 1.) * 0.45 + sin(turn * 9. + 2.4) * 0.3 + sin(turn * 17. + 0.7) * 0.25;
    return length(away) + bay * min(rings[i].w * 0.09, 1.);
}

vec3 groundLight(float gloom, float shadow) {
    vec3 albedo = texture(soil, place / 8.).rgb;
    float green = 0.;
    for (int i = 0; i < ringCount; i++)
        green = max(green, fall(rings[i].z, rings[i].w, ringDistance(i)));
    vec3 meadow = texture(grass, place / 8.).rgb;
    green = smoothstep(0., 0.35, green - (1. - green) * 0.9 * texture(soil, place / 5.3).g);
    albedo = mix(albedo, meadow, green);
    if (pathCount > 0) {
        vec2 middle = place + (texture(stones, place / 8.).rg - 0.5) * 4.;
        vec4 stone = texture(paving, place / 8.);
        albedo = mix(albedo, stone.rgb, stone.a * fall(0., 0.2, pathDistance(middle)));
    }
    float contact = texture(shadeMap, onShadeMap(place)).a;
    float open = (1. - 0.62 * contact) * (1. - 0.45 * gloom);
    return lit(linear(albedo), open, vec3(0., 1., 0.), towardsEye, (1. - shadow) * (1. - 0.75 * gloom));
}

vec3 sandLight(vec4 sand, float shadow) {
    float share = sand.a / 1.5;
    vec3 normal = vec3(sand.x, 0., sand.y);
    normal.y = sqrt(max(0.05, 1. - dot(normal.xz, normal.xz)));
    float level = smoothstep(0.72, 0.97, normal.y) * smoothstep(0.1, 0.45, sand.a);
    vec3 wave = texture(ripple, place / 6.).rgb;
    vec3 albedo = linear(mix(vec3(0.93, 0.62, 0.35), vec3(0.985, 0.775, 0.49), smoothstep(0.03, 0.40, share)));
    albedo *= 1. + (wave.b - 0.5) * 0.20 * level;
    albedo = mix(albedo, albedo * vec3(0.95, 0.84, 0.76), fall(0.70, 0.93, normal.y) * 0.9);
    float shoulder = smoothstep(0.16, 0.30, share) * fall(0.34, 0.50, share) * fall(0.80, 0.98, normal.y);
    albedo *= 1. + 0.22 * shoulder;
    normal = normalize(normal + vec3(wave.r - 0.5, 0., wave.g - 0.5) * 1.75 * level);
    float contact = texture(shadeMap, onShadeMap(place)).a;
    float open = (1. - 0.55 * contact) * mix(0.78, 1., smoothstep(0.02, 0.30, share));
    return lit(albedo, open, normal, towardsEye, 1. - shadow);
}

void main() {
    vec4 sand = texture(sandMap, (place - mapCorner) / 128.);
    float covered = clamp((sand.a - 0.045) / max(fwidth(sand.a), 1e-4) + 0.5, 0., 1.);
    float shadow = texture(shadeMap, onShadeMap(place - sun.xz / sun.y * sand.a)).r;
    vec3 light = mix(groundLight(sand.b, shadow * bakedShadow), sandLight(sand, shadow * bakedShadow), covered);
    colour = vec4(toned(light), (1. - shadow + 2. * covered) / 3.);
}
