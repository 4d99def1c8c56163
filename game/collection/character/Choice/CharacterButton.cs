/*
 * Draws one hero as a button and reports a tap by handing itself to a callback. Init connects the
 * tap and the scroll view; SetCharaData fills the pictures and texts from the hero's master data
 * and the player's own record. A tap changes nothing on the button itself: whoever gets the
 * callback calls SetSelected and the animations, which don't depend on each other.
 */
namespace Tessaron.Character.CharacterSelect;

using System.Globalization;
using Tessaron.Character.CharacterDetail;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>A hero who hangs from the bough and waits to be chosen.</summary>
public sealed class CharacterButton : CommonScrollButton
{
    const string PickUpAnimation = "Open", NoneAnimation = "NoneStay";
    const int PickUpLayer = 1;

    [Field] Image charaImage, frameImage, attributeIcon;
    [Field] SceneObject? loadingSkeleton;

    /// <summary>The face, which is gone from the bough while the hero stands below.</summary>
    [Field] SceneObject face;

    [Field] Label lvText, rarityText, costText;
    [Field] SceneObject newImg, canNotSortie;

    /// <summary>
    /// One for the whole life of the button, used again by each SetCharaData.
    /// </summary>
    readonly LatePicture picture = new();
    Action<CharacterButton>? clickIconCallback;

    public CharacterData? CharaData { get; private set; }
    public UserCharacterData? UserCharaData { get; private set; }
    public bool IsSelected { get; private set; }

    /// <param name="scroll">Gets the drags that begin on this button.</param>
    public void Init(ScrollView scroll, Action<CharacterButton> clickIconCallback)
    {
        this.clickIconCallback = clickIconCallback;
        SetClick(ClickAction);
        SetScroll(scroll);
    }

    /// <summary>What a tap does; also chooses from code.</summary>
    public void ClickAction() => clickIconCallback?.Invoke(this);

    /// <summary>
    /// ClickAction reads the field at the moment of the tap, so the receiver can be changed at any
    /// time; null makes taps do nothing.
    /// </summary>
    public void SetClickIconCallback(Action<CharacterButton>? callback) => clickIconCallback = callback;

    /// <summary>
    /// This and PlayNoneAnime need an Animator on the button and throw without one. Both play on
    /// the same layer, so each replaces the other.
    /// </summary>
    public void PlayPickUpAnime() => Animator!.Play(PickUpAnimation, layer: PickUpLayer);

    public void PlayNoneAnime() => Animator!.Play(NoneAnimation, layer: PickUpLayer);

    public void SetSelected(bool isSelected)
    {
        IsSelected = isSelected;
        face.IsActiveSelf = !isSelected;
    }

    /// <summary>
    /// Goes by the record that SetCharaData stored, so it must be called after that; without a
    /// record the mark is hidden.
    /// </summary>
    public void SetNewImgActive() => newImg.IsActiveSelf = UserCharaData is { IsNew: true };

    /// <param name="isSortieing">Whether the hero is away on an expedition.</param>
    public void SetCharaData(CharacterData master, int level, bool isSortieing)
    {
        var heroes = CharacterBehaviourManager.I;
        CharaData = master;
        UserCharaData = heroes.GetUserCharaData(master.Id);
        var resources = Director.I.Resource;
        picture.Show(master.IconName, charaImage, loadingSkeleton, resources.LoadIconCharacter, resources.GetIconCharacter);
        frameImage.Sprite = heroes.GetRarelyFrameImage(master.Rarity);
        // The attribute is that of the hero's weapon, so CharaWeaponDic needs an entry for this
        // hero's id.
        attributeIcon.Sprite = AttributeSprite64pxLoader.I.Sprite.GetSprite(heroes.CharaWeaponDic[master.Id].Attribute);
        lvText.Text = level.ToString(CultureInfo.InvariantCulture);
        // Shown as the number behind the enumeration value, not as its name.
        rarityText.Text = ((int)master.Rarity).ToString(CultureInfo.InvariantCulture);
        costText.Text = LimitUpButton.TwinsText(master, UserCharaData);
        canNotSortie.IsActiveSelf = isSortieing;
    }
}
