/*
 * Shows one hero of the list and tells a tap from a long press. Init sets the handlers for a cell,
 * while SetData may bind one hero after another to it as the list scrolls, so the handlers read
 * the fields at the moment of the tap. A press starts a timer that OnStep advances; letting go or
 * sliding off cancels it. Whether the hero sits in the party is decided by the dialog and passed
 * in through SetData or SetSlot.
 */
namespace Tessaron.MainMenu;

using System.Globalization;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A hero to choose from. A tap lets the hero sit down or get up, a long press tells more.</summary>
public sealed class PunitiveForceCharacterButtonStock : CommonScrollButton
{
    public const float LongPressTime = 0.5f;

    const string PickUpAnimation = "Open", NoneAnimation = "NoneStay";

    /// <summary>Many short steps add up to a little less than they should.</summary>
    const float Slack = 0.001f;

    [Field] CharacterIconWithFrame charaIcon;
    [Field] Label lvText, rarityText, sortText, slotNumber;
    [Field] Image attributeIcon;

    /// <summary>Marks for who is away, leads a basket, or sits in the party already.</summary>
    [Field] SceneObject canNotSortie, inDeck, inSlot;

    int sortType;
    /// <summary>
    /// isSortieing is renewed by SetData; isLongPress is true only while a press is still being
    /// timed.
    /// </summary>
    bool isSortieing, isLongPress;
    float pressTimer;
    EventStageNameData eventStageNameData;
    Action? refreshAction;

    public UserCharacterData UserCharaData { get; private set; }

    /// <summary>Whether the hero sits in the party.</summary>
    public bool IsSlot { get; private set; }

    /// <param name="refreshAction">The hero may have grown.</param>
    public void Init(ScrollView scroll, EventStageNameData stage, int sortType, Action<PunitiveForceCharacterButtonStock> clickAction, Action refreshAction)
    {
        (eventStageNameData, this.sortType, this.refreshAction) = (stage, sortType, refreshAction);
        SetScroll(scroll);
        SetClick(() =>
        {
            // Somebody who is away isn't offered a seat, so the tap opens the details instead.
            if (isSortieing)
                OpenDetails();
            else
                clickAction(this);
        });
    }

    public void SetData(UserCharacterData hero, bool isSlot, int slotIndex, bool isInDeck)
    {
        UserCharaData = hero;
        var heroes = CharacterBehaviourManager.I;
        var master = heroes.GetCharaData(hero.Id);
        isSortieing = MainMenuManager.I.PunitiveForceManger.CanNotSortieCharacterList.Contains(hero.Id);
        charaIcon.SetSpriteByPath(master.IconName);
        charaIcon.SetFrame(master.Rarity);
        // Null takes the gray off again when the cell showed somebody who was away before.
        charaIcon.CharaImage.Material = isSortieing ? WidgetMaterial.Gray : null;
        canNotSortie.IsActiveSelf = isSortieing;
        inDeck.IsActiveSelf = isInDeck;
        lvText.Text = hero.Level.ToString(CultureInfo.InvariantCulture);
        rarityText.Text = ((int)master.Rarity).ToString(CultureInfo.InvariantCulture);
        attributeIcon.Sprite = AttributeSprite64pxLoader.I.Sprite.GetSprite(heroes.CharaWeaponDic[hero.Id].Attribute);
        PartyValue.Show(sortText, eventStageNameData, hero, sortType);
        SetSlot(isSlot, slotIndex);
    }

    /// <summary>
    /// Changes only the party mark, without setting the hero's pictures and values anew. Seats
    /// count from 0 and are shown from 1, so seat 2 reads 3.
    /// </summary>
    public void SetSlot(bool isSlot, int slotIndex)
    {
        IsSlot = inSlot.IsActiveSelf = isSlot;
        slotNumber.Text = (slotIndex + 1).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Another one that looks the same and can leave its place.</summary>
    public PunitiveForceCharacterButtonStock CreateDummyIcon()
    {
        var copy = HeroFlight.CopyAbove(this);
        copy.IsEnable = false;
        return copy;
    }

    public void PlayPickUpAnime() => Animator!.Play(PickUpAnimation);

    public void PlayNoneAnime() => Animator!.Play(NoneAnimation);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        (isLongPress, pressTimer) = (true, 0);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        isLongPress = false;
        base.OnPointerUp(pointer);
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        isLongPress = false;
        base.OnPointerExit(pointer);
    }

    protected override void OnStep()
    {
        // The sum only grows while a press is timed, as the left side ends the test otherwise.
        // With 0.5 and a slack of 0.001 the details open once it reaches 0.499.
        if (!isLongPress || (pressTimer += Time.Delta) < LongPressTime - Slack)
            return;
        PlaySound(se);
        // Clears isLongPress, so that holding on doesn't open the details again at the next step.
        OnPointerExit(new());
        OpenDetails();
    }

    void OpenDetails() => CharacterBehaviourManager.I.OnOpenDetails(UserCharaData, CharacterBehaviourManager.I.GetCharaData(UserCharaData.Id), refreshAction);
}
