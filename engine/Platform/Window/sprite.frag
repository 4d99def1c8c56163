#version 330 core

in vec2 place;
in vec4 color;

uniform sampler2D picture;

#ifdef EFFECTS
flat in vec3 grayFlashAmount;
flat in vec3 effectColor;

// Grey runs from the ink to the lightest stone of the palette.
const vec3 darkestGray = vec3(0.169, 0.094, 0.251);
const vec3 lightestGray = vec3(0.945, 0.929, 0.965);
#endif

#ifdef MASKED
in vec2 maskPlace;
uniform sampler2D mask;
// Left, top, width and height in the texture.
uniform vec4 maskPart;
#endif

out vec4 result;

void main()
{
    vec4 seen = texture(picture, place) * color;
#ifdef EFFECTS
    // All colours are premultiplied, so white is "as bright as the alpha".
    float light = dot(seen.rgb, vec3(0.299, 0.587, 0.114));
    seen.rgb = mix(seen.rgb, darkestGray * (seen.a - light) + lightestGray * light, grayFlashAmount.x);
    seen.rgb = mix(seen.rgb, effectColor * seen.a, grayFlashAmount.z);
    seen.rgb = mix(seen.rgb, vec3(seen.a), grayFlashAmount.y);
#endif
#ifdef MASKED
    vec2 inside = step(vec2(0.0), maskPlace) * step(maskPlace, vec2(1.0));
    seen *= texture(mask, maskPart.xy + maskPlace * maskPart.zw).a * inside.x * inside.y;
#endif
    result = seen;
}
