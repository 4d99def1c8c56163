namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>The wheel of luck: one spin is free, a second one on a richer wheel isn't.</summary>
public sealed partial class LuckGoddessRoulette : Component, IHitPointEvent, IHeaderEvent
{
    const int SecondRouletteGem = 100, RouletteItemCount = 6, GemAmount300 = 300;
    const float OneBoxAngle = 360f / RouletteItemCount, FullTurn = 360, BlinkTime = 1.5f, BlinkInterval = 0.25f, ChangeTime = 0.8f;

    /// <summary>For where a stage has no prizes of its own.</summary>
    static readonly ItemPatternData[] defaultItems = [.. Enumerable.Range(4, 4).Select(id => new ItemPatternData(ItemType.Material, id, 1))];

    static readonly Dictionary<RouletteState, int> goldAmounts = new()
    {
        [RouletteState.Gold1000] = 1000, [RouletteState.Gold2000] = 2000, [RouletteState.Gold3000] = 3000, [RouletteState.Gold5000] = 5000, [RouletteState.Gold10000] = 10000,
    };

    static readonly Dictionary<RouletteState, float> recoveryRates = new() { [RouletteState.Recovery30] = 0.3f, [RouletteState.Recovery50] = 0.5f };

    [Field] Animator luckGoddessAnimator;

    /// <summary>The free one and the golden one; both turn about their middle.</summary>
    [Field] SceneObject roulette1, roulette2;

    /// <summary>In which they stand.</summary>
    [Field] CanvasRect wheelPlace1, wheelPlace2;
    [Field] List<RouletteItem> roulette1RouletteItemList, roulette2RouletteItemList;

    /// <summary>Where the second one waits, where both are turned, and where the first one goes.</summary>
    [Field] List<Vector2> roulettePoint;

    /// <summary>In turns. Up to time 0 it runs straight and over whole turns, so that a spin that begins there may end on any petal.</summary>
    [Field] Curve rouletteMovement;
    [Field] SceneObject rouletteLight, secondOffer;
    [Field] BattleButton rouletteButton, advertisementButton, gemButton, endButton;
    [Field] Label secondRouletteDescriptText;

    /// <summary>Takes the tap that ends a spin at once.</summary>
    [Field] Button touchArea;
    [Field] CommonDialog itemGetDialog;
    [Field] Image prizeImage;

    /// <summary>What a boon does.</summary>
    [Field] Label prizeDetailText;
    [Field] WeaponDetailSimpleDialog prizeWeapon;
    [Field] Sprite recoverySprite;
    [Field] SceneObject background, header;

    readonly RouletteState[] basisRouletteStateList =
        [RouletteState.Gold1000, RouletteState.Item, RouletteState.Skill, RouletteState.Gold3000, RouletteState.Weapon, RouletteState.Skill];

    readonly RouletteState[] advertisementRouletteStateList =
        [RouletteState.Gold3000, RouletteState.Gem300, RouletteState.Gold5000, RouletteState.Recovery30, RouletteState.Gold10000, RouletteState.Recovery50];

    BattlePlayerObject playerObject = null!;
    SpecialSkillManager specialSkillManager = null!;
    PlayerWeaponDeckManager playerWeaponDeckManager = null!;
    WeaponDetailDialog weaponDetailDialog = null!;
    BattlePanel panel = null!;

    /// <summary>A pause over a wheel that turns would hide what it brings.</summary>
    InputPause turning;
    PlayerWeaponData? offeredWeapon;
    Action? endCallback;

    /// <summary>What is seen and heard of the prizes once the panel has closed.</summary>
    Action? afterglow;
    float rouletteStopWatch, rouletteAdjustAmount;
    bool isSecondRoulette;

    /// <summary>What a slot pays.</summary>
    public enum RouletteState { Gold1000, Gold2000, Gold3000, Gold5000, Gold10000, Skill, Weapon, Item, Recovery30, Recovery50, Gem300 }

    /// <summary>Brings a weapon into the ring, and tells when that is decided.</summary>
    public event Action<PlayerWeaponData, Action>? GetWeapon;

    /// <summary>It was won, and the ring has no room for it. The hero may trade another one for it when the panel has closed.</summary>
    public PlayerWeaponData? OwedWeapon { get; private set; }

    public SceneObject Background => background;

    [Derived] public HeaderManager? HeaderManager { get; set; }

    SceneObject NowRoulette => isSecondRoulette ? roulette2 : roulette1;
    List<RouletteItem> NowRouletteItemList => isSecondRoulette ? roulette2RouletteItemList : roulette1RouletteItemList;
    float EndTime => rouletteMovement.Keys[^1].Time;

    static BattleUtility Hub => BattleUtility.I;

    public void Initialize(
        BattlePlayerObject playerObject, SpecialSkillManager specialSkillManager, PlayerWeaponDeckManager playerWeaponDeckManager, WeaponDetailDialog details, Action callback)
    {
        (this.playerObject, this.specialSkillManager, this.playerWeaponDeckManager, endCallback) = (playerObject, specialSkillManager, playerWeaponDeckManager, callback);
        weaponDetailDialog = details;
        rouletteButton.SetClick(OnStartRoulette);
        advertisementButton.SetClick(OnAdvertisement);
        gemButton.SetClick(OnGemRoulette);
        endButton.SetClick(OnEndRoulette);
        touchArea.Clicked = () => rouletteStopWatch = EndTime;
        itemGetDialog.SetCloseAction(OnPrizeSeen);
    }

    /// <summary>In some worlds nobody is healed.</summary>
    public void ChangeNpcRecoveryToSkill()
    {
        foreach (var states in new[] { basisRouletteStateList, advertisementRouletteStateList })
            for (int i = 0; i < states.Length; i++)
                if (recoveryRates.ContainsKey(states[i]))
                    states[i] = RouletteState.Skill;
    }

    public void SelectStart()
    {
        (isSecondRoulette, OwedWeapon, rouletteStopWatch, rouletteAdjustAmount) = (false, null, 0, -rouletteMovement.At(0));
        afterglow = null;
        secondOffer.IsActiveSelf = touchArea.Object.IsActiveSelf = rouletteLight.IsActiveSelf = false;
        rouletteButton.Object.IsActiveSelf = true;
        MoveWheels(0);
        Fill(roulette1RouletteItemList, basisRouletteStateList);
        Fill(roulette2RouletteItemList, advertisementRouletteStateList);
        Director.I.Resource.StartLoadAll();
        Turn(roulette1, roulette1RouletteItemList, 0);
        Turn(roulette2, roulette2RouletteItemList, 0);
        panel.Open(BattlePanel.FadeIn);
    }

    public void OnStartRoulette() => Spin();

    public void OnAdvertisement() => Hub.PlayVideo(() =>
    {
        isSecondRoulette = true;
        OnStartRoulette();
    }, failed: null);

    public void OnGemRoulette() => GemQuestion.Ask(SecondRouletteGem, "SecondRoulette_UseGemDescript", () =>
    {
        isSecondRoulette = true;
        OnStartRoulette();
    });

    public void OnEndRoulette()
    {
        panel.Close(BattlePanel.FadeOut, () =>
        {
            if (OwedWeapon != null)
                GetWeapon?.Invoke(OwedWeapon, End);
            else
                End();
        });

        void End()
        {
            OwedWeapon = null;
            endCallback?.Invoke();
            afterglow?.Invoke();
            Hub.SaveSuspendData();
        }
    }

    public void HeaderInitialize() => HeaderManager!.ShowIn(header, HeaderManager.ViewType.GemOnly, HeaderManager.ButtonClickStatus.Gem);

    public void ShopCloseCallback() => gemButton.SetUsable(DataStore.User.GetTotalGem() >= SecondRouletteGem, ColorDefine.UseItemButton);

    public void SetCharacterHitPoint(UIPlayerHitPoint uIPlayerHitPoint) => uIPlayerHitPoint.SetOutlineActivity(false);

    protected override void OnCreated() => panel = new(this, luckGoddessAnimator);

    protected override void OnDestroyed()
    {
        panel.Clear();
        turning.End();
        endCallback = null;
        GetWeapon = null;
    }
}
