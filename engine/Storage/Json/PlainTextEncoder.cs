namespace Tessaron.Engine;

using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Unicode;

/// <summary>Escapes only what JSON demands; the encoders of .NET escape more, such as wide spaces and emoji.</summary>
sealed unsafe class PlainTextEncoder : JavaScriptEncoder
{
    static readonly SearchValues<char> special =
        SearchValues.Create([.. Enumerable.Range(0, 0x20).Select(code => (char)code), '"', '\\']);

    /// <summary>The same in UTF-8.</summary>
    static readonly SearchValues<byte> specialBytes = SearchValues.Create([.. Enumerable.Range(0, 0x80).Where(code => special.Contains((char)code)).Select(code => (byte)code)]);

    public override int MaxOutputCharactersPerInputCharacter => 6;

    public override bool WillEncode(int unicodeScalar) => unicodeScalar < 0x20 || unicodeScalar is '"' or '\\';

    public override int FindFirstCharacterToEncode(char* text, int textLength)
    {
        var characters = new ReadOnlySpan<char>(text, textLength);
        int place = characters.IndexOfAny(special);
        // From the first surrogate on the base class looks at each character: half a pair must not stop a save.
        int surrogate = (place < 0 ? characters : characters[..place]).IndexOfAnyInRange('\ud800', '\udfff');
        return surrogate < 0 ? place : surrogate;
    }

    /// <summary>The base class looks at each character, which takes ten times as long.</summary>
    public override int FindFirstCharacterToEncodeUtf8(ReadOnlySpan<byte> text) =>
        !text.ContainsAny(specialBytes) && Utf8.IsValid(text) ? -1 : base.FindFirstCharacterToEncodeUtf8(text);

    public override bool TryEncodeUnicodeScalar(int unicodeScalar, char* buffer, int bufferLength, out int numberOfCharactersWritten)
    {
        string escaped = unicodeScalar switch
        {
            '"' => "\\\"",
            '\\' => @"\\",
            '\n' => @"\n",
            '\r' => @"\r",
            '\t' => @"\t",
            '\b' => @"\b",
            '\f' => @"\f",
            _ => $"\\u{unicodeScalar:X4}",
        };
        numberOfCharactersWritten = escaped.Length;
        return escaped.TryCopyTo(new Span<char>(buffer, bufferLength));
    }
}
