namespace Tessaron.Book;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>A place in the book of heroes. Whoever hasn't joined yet is only a shape.</summary>
public sealed class CharacterBookIcon : CharacterIconWithFrame
{
    [Field] Image starImage;
    [Field] CommonButton commonButton;
    [Field] Label nameText;

    /// <summary>What is only seen of heroes whom the player has, and what stands there before.</summary>
    [Field] List<SceneObject> gettingObjects;
    [Field] SceneObject gap;

    public CommonButton CommonButton => commonButton;
    public CharacterData CharacterData { get; private set; } = new();

    /// <summary>Whether the player has this hero.</summary>
    public bool IsGetting { get; private set; }

    public void SetCharacterData(CharacterData characterData, bool isGetCharacter)
    {
        (CharacterData, IsGetting) = (characterData, isGetCharacter);
        SetSpriteByPath(characterData.IconName);
        SetFrame(characterData.Rarity);
        starImage.Sprite = StarRaritySpriteLoader.I.Sprite.GetSprite(characterData.Rarity);
        starImage.SetNativeSize();
        nameText.Text = isGetCharacter ? characterData.CharacterName : Localization.GetText(LocalizeSheet.MainMenu, "Book_Unknown");
        CharaImage.Material = isGetCharacter ? null : BookLook.Missing;
        gettingObjects.ForEach(part => part.IsActiveSelf = isGetCharacter);
        gap.IsActiveSelf = !isGetCharacter;
        commonButton.IsEnable = isGetCharacter;
    }
}
