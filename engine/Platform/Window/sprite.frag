#version 330 core

in vec2 place;
in vec4 color;
flat in vec3 grayFlashAmount;
flat in vec3 effectColor;

uniform sampler2D picture;

out vec4 result;

void main()
{
    // All colours are premultiplied, so white is "as bright as the alpha".
    vec4 seen = texture(picture, place) * color;
    seen.rgb = mix(seen.rgb, vec3(dot(seen.rgb, vec3(0.299, 0.587, 0.114))), grayFlashAmount.x);
    seen.rgb = mix(seen.rgb, effectColor * seen.a, grayFlashAmount.z);
    seen.rgb = mix(seen.rgb, vec3(seen.a), grayFlashAmount.y);
    result = seen;
}
