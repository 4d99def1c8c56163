namespace Tessaron.Data;

using System.Globalization;
using Tessaron.Engine;

/// <summary>A row that names a character by a code of six digits: four for the character, two for its kind.</summary>
public abstract class CharacterCodeData : MasterDataBase
{
    const int CodeLength = 6, CharacterLength = 4;

    [JsonKey("a")] public string Code = "";

    public int Id => Part(0, CodeLength);
    public int CharacterId => Part(0, CharacterLength);
    public int CharacterKind => Part(CharacterLength, CodeLength);

    int Part(int start, int end) =>
        Code.Length == CodeLength && int.TryParse(Code.AsSpan(start, end - start), CultureInfo.InvariantCulture, out int number) ? number : 0;
}
