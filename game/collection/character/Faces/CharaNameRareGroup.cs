namespace Tessaron.Character;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>A hero's name, stars and attribute.</summary>
public sealed class CharaNameRareGroup : Component
{
    [Field] Label charaNameText;

    public void SetNameRarity(CharacterData master, CharacterWeaponData weapon) => charaNameText.Text = master.CharacterName;
}
