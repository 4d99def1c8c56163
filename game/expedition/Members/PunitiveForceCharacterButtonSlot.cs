/*
 * Shows one seat of a party and turns taps, drags and keys into the callbacks given to Init, which
 * must come before SetData because the value below the hero needs its stage and sort type. The
 * seat doesn't change the party itself: swaps go to changeCallback and departures to
 * setOutCallback, and the dialog writes the result back with SetData or SetDataOnly. A drag runs
 * from OnBeginDrag through OnDrag to Drop, moving a copy while the seat shows its empty frame.
 */
namespace Tessaron.MainMenu;

using System.Numerics;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A seat of a party. Whoever sits there can be dragged to another one, or out; keys carry him along the bench.</summary>
public sealed class PunitiveForceCharacterButtonSlot : CommonScrollButton, ICarried
{
    const string BoyoyonAnimation = "Boyoyon";

    [Field] PunitiveForceSlot icon;
    [Field] CommonButton removeButton;
    [Field] Label lvText, rarityText, sortText;
    [Field] Image attributeIcon;

    /// <summary>The empty seat.</summary>
    [Field] SceneObject frame;
    [Field] CanvasGroup canvasGroup;

    int sortType;
    /// <summary>
    /// True from the start of a drag on an occupied seat until Drop; OnDrag and LetGo rely on it to
    /// know that dummyIcon holds the dragged copy.
    /// </summary>
    bool isIconDrag;
    EventStageNameData eventStageNameData;
    /// <summary>
    /// The seat's latest copy, used by drags and by the dialog's flights; CreateDummyIcon destroys
    /// the one before.
    /// </summary>
    PunitiveForceCharacterButtonSlot? dummyIcon;
    Action<UserCharacterData, Vector2>? setOutCallback;
    Action<PunitiveForceCharacterButtonSlot, PunitiveForceCharacterButtonSlot>? changeCallback;

    /// <summary>Null for nobody.</summary>
    public UserCharacterData? UserCharaData { get; private set; }

    /// <param name="setOutCallback">Takes the hero out, who flies from that place in the world or, without one, from the seat.</param>
    /// <param name="changeCallback">Swaps those who sit here and on the second seat.</param>
    /// <param name="refreshAction">The hero may have grown.</param>
    public void Init(
        EventStageNameData stage, int sortType, Action<UserCharacterData, Vector2> setOutCallback,
        Action<PunitiveForceCharacterButtonSlot, PunitiveForceCharacterButtonSlot> changeCallback, Action refreshAction)
    {
        (eventStageNameData, this.sortType, this.setOutCallback, this.changeCallback) = (stage, sortType, setOutCallback, changeCallback);
        SetClick(() => CharacterBehaviourManager.I.OnOpenDetails(UserCharaData, CharacterBehaviourManager.I.GetCharaData(UserCharaData!.Id), refreshAction));
        removeButton.SetClick(() => setOutCallback(UserCharaData!, Vector2.Zero));
    }

    /// <returns>Whether somebody sits here now.</returns>
    public bool SetData(int id, bool isInDeck)
    {
        bool isOwned = icon.SetData(id, MainMenuManager.I.PunitiveForceManger.CanNotSortieCharacterList.Contains(id), isInDeck);
        SetDataOnly(id);
        frame.IsActiveSelf = !isOwned;
        if (UserCharaData is not { } hero)
            return false;
        var heroes = CharacterBehaviourManager.I;
        lvText.Text = hero.Level.ToString();
        rarityText.Text = ((int)heroes.GetCharaData(id).Rarity).ToString();
        attributeIcon.Sprite = AttributeSprite64pxLoader.I.Sprite.GetSprite(heroes.CharaWeaponDic[id].Attribute);
        PartyValue.Show(sortText, eventStageNameData, hero, sortType);
        return true;
    }

    /// <summary>The view follows when the hero has arrived.</summary>
    public void SetDataOnly(int id)
    {
        var heroes = CharacterBehaviourManager.I;
        UserCharaData = heroes.CheckCharaIsHave(id) ? heroes.GetUserCharaData(id) : null;
        // IsEnable follows the hero, since the click set in Init opens the details of
        // UserCharaData and needs one.
        IsEnable = UserCharaData != null;
    }

    public void ReFreshView(bool isInDeck) => SetData(UserCharaData?.Id ?? PunitiveForceDataManager.NoneId, isInDeck);

    /// <param name="isDummy">It only flies over the screen, and nobody can tap it.</param>
    public void SetState(bool isChara, bool isFrame, bool isDummy)
    {
        icon.Object.IsActiveSelf = isChara;
        frame.IsActiveSelf = isFrame;
        if (!isDummy)
            return;
        removeButton.Object.IsActiveSelf = false;
        canvasGroup.TakesTaps = false;
    }

    /// <summary>Another one that looks the same and can leave its place.</summary>
    public PunitiveForceCharacterButtonSlot CreateDummyIcon()
    {
        dummyIcon.Alive()?.Object.Destroy();
        dummyIcon = HeroFlight.CopyAbove(this);
        // The seat's own icon is hidden after a drag, and a copy made then would be hidden too, so
        // it is switched on here.
        dummyIcon.SetState(isChara: true, isFrame: false, isDummy: true);
        return dummyIcon;
    }

    public void PlayBoyoyonAnime() => Animator!.Play(BoyoyonAnimation);

    /// <summary>
    /// Swaps the hero with the neighbour in the key's direction and returns that neighbour, where
    /// the hero now sits. Null means nothing moved: the seat is empty, the direction has no
    /// sideways part, or the bench ends. On a bench of five, seat 4 with X = 1 gives next = 5,
    /// which is past the end.
    /// </summary>
    public SceneObject? Carry(Vector2 direction)
    {
        var bench = Object.Parent!.Children;
        int next = Object.SiblingIndex + (int)direction.X;
        if (UserCharaData == null || next == Object.SiblingIndex || next < 0 || next >= bench.Count)
            return null;
        changeCallback?.Invoke(this, bench[next].Get<PunitiveForceCharacterButtonSlot>()!);
        return bench[next];
    }

    public void SetAlpha(float alpha) => canvasGroup.Alpha = alpha;

    public override void OnInitializePotentialDrag(PointerEvent pointer) { }

    public override void OnBeginDrag(PointerEvent pointer)
    {
        if (UserCharaData == null)
            return;
        isIconDrag = true;
        OnPointerExit(pointer);
        CreateDummyIcon();
        SetState(isChara: false, isFrame: true, isDummy: false);
        // Pressing back during a drag runs LetGo; Drop takes the callback off again.
        Director.I.BackKey.AddKeyCallback(Object, LetGo, true);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        if (isIconDrag)
            dummyIcon!.Object.Position = PlaceOf(pointer.Position);
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        if (isIconDrag)
            Drop(pointer.Under?.GetAbove<PunitiveForceCharacterButtonSlot>(), PlaceOf(pointer.Position));
    }

    /// <summary>
    /// The argument doesn't matter: gaining focus as well as losing it ends a drag.
    /// </summary>
    protected override void OnFocus(bool focused) => LetGo();

    protected override void OnPause(bool paused) => LetGo();

    protected override void OnDestroyed() => dummyIcon.Alive()?.Object.Destroy();

    /// <summary>
    /// Turns a screen position into a world position by way of the second canvas, where the copies
    /// lie.
    /// </summary>
    static Vector2 PlaceOf(Vector2 pixels)
    {
        var canvas = CommonBehaviourManager.I.CanvasSecond;
        return canvas.Place.World.Apply(canvas.Get<CanvasRect>()!.FromScreen(pixels));
    }

    /// <summary>Over no seat, as when the game is left.</summary>
    void LetGo()
    {
        OnPointerExit(new());
        if (isIconDrag)
            Drop(null, dummyIcon!.Position);
    }

    void Drop(PunitiveForceCharacterButtonSlot? target, Vector2 place)
    {
        // Cleared first, so that an OnEndDrag or LetGo that follows for the same drag finds
        // nothing to drop a second time.
        isIconDrag = false;
        PlaySound(se);
        Director.I.BackKey.RemoveKeyCallback(Object);
        dummyIcon!.Object.Destroy();
        // Dropped on its own seat, the hero just reappears; another seat means a swap, and no seat
        // at all means leaving the party from the place of the drop.
        if (target == this)
            SetState(isChara: true, isFrame: false, isDummy: false);
        else if (target != null)
            changeCallback?.Invoke(this, target);
        else
            setOutCallback?.Invoke(UserCharaData!, place);
    }
}
