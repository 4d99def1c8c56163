namespace Tessaron.Battle.Player;

using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// Shows the level of the battle and celebrates each new one. The hero's values rise at once with its experience; the gauge
/// follows, one level at a time, and so do the skills that some levels bring.
/// </summary>
public partial class PlayerLevelManager : Component
{
    public const int NecessaryEXP = 30;

    const string LevelUpAnimationName = "PlayerLevelUp", EffectAnimationName = "animation", LevelUpEvent = "Event";
    const int PercentByLevel = 5;
    const float LevelUpSoundDelay = 0.5f;

    [Field] Animator animator;
    [Field] Number levelNumber;

    /// <summary>As wide as the gauge when it is full.</summary>
    [Field] CanvasRect gaugeRange;

    [Field] Image levelGauge;

    /// <summary>Takes what glows around the hero along with it.</summary>
    [Field] WorldFollower playerSycophancy;

    // Of each the first one is the pattern for further ones.
    [Field] List<Figure> playerEffectList = [];
    [Field] List<Figure> numberEffectList = [];

    PlayerObject? playerObject;
    float gaugeXP;

    /// <summary>How many levels were celebrated whose skills weren't offered yet.</summary>
    int waitingEvents;

    bool isHandlingEvent;

    /// <summary>Raised with each level that is reached, and what to call when it has been dealt with.</summary>
    public event Action<int, Action>? LevelUpCallBack;

    /// <summary>The gauge has moved.</summary>
    public event Action? IncreaseCallback;

    /// <summary>The one that is shown.</summary>
    public int Level { get; private set; } = 1;

    /// <summary>The level up to which skills were offered.</summary>
    public int EventLevel { get; protected set; } = 1;

    public Reference<bool> IsPlayBattle { get; } = new();
    public Reference<float> GettingExp { get; } = new();

    int NowLevelNecessaryEXP => Level * NecessaryEXP;
    int PreviousNecessaryEXP => NowLevelNecessaryEXP - NecessaryEXP;

    public void Initialize(PlayerObject playerObject)
    {
        this.playerObject = playerObject;
        playerSycophancy.Target = playerObject.Object;
        playerObject.AddSetSkeletonCallback(() => playerSycophancy.Offset = playerObject.CenterOffset);
        SetGauge();
        LevelIndicationUpdate();
        PreparePlayerEffect(playerEffectList[0]);
        HideAtEnd(numberEffectList[0]);
        SetSpecialSkillLevelIcons();
    }

    /// <summary>Takes up what a saved battle knew. Levels whose skills weren't chosen yet are celebrated again.</summary>
    public void SetSuspendData(SuspendBattleData suspendBattleData)
    {
        Level = EventLevel = Math.Max(suspendBattleData.EventLevel, 1);
        gaugeXP = Math.Min(suspendBattleData.GettingExperiencePoint, NowLevelNecessaryEXP);
        LevelIndicationUpdate();
        SetGauge();
        PlaceSpecialSkillLevelIcons();
    }

    public void LevelUp()
    {
        Level++;
        BattleUtility.I.Sound.PlaySe(SeDefine.BattleLevelUp, LevelUpSoundDelay);
        animator.Play(LevelUpAnimationName);
        SpecialSkillLevelIconMove();
    }

    /// <summary>Lights up the hero and the number; the animation says when.</summary>
    public void StartEffect()
    {
        var around = TakeHidden(playerEffectList, PreparePlayerEffect);
        var words = around.Object.GetBelow<BoneAlphaFollower>()!.graphicList.OfType<Label>().ToArray();
        words[0].Text = $"ATK + {GetCharacterAttack(Level - 1) - GetCharacterAttack(Level - 2)}";
        words[1].Text = $"HP + {GetCharacterHitPoint(Level - 1) - GetCharacterHitPoint(Level - 2)}";
        Show(around);
        Show(TakeHidden(numberEffectList, HideAtEnd));
    }

    /// <summary>Shows the new number; the animation says when.</summary>
    public void LevelIndicationUpdate() => levelNumber.SetNumber(Level, NumberStandard.Center);

    /// <param name="level">How many levels the hero has gained.</param>
    public int GetCharacterHitPoint(int level) => Grow(playerObject!.CharacterData.MaxHitPoint, level);

    public int GetCharacterAttack(int level) => Grow(playerObject!.CharacterData.Attack, level);

    protected override void OnAfterFrame()
    {
        // Nothing opens over another panel.
        if (!IsPlayBattle || BattleUtility.I.Time.IsStop)
            return;
        if (GettingExp != gaugeXP || gaugeXP >= NowLevelNecessaryEXP)
            FillGauge();
        SetGauge();
        RaiseLevelUp();
    }

    protected override void OnDestroyed()
    {
        (LevelUpCallBack, IncreaseCallback) = (null, null);
        GettingExp.ClearReference();
        IsPlayBattle.ClearReference();
    }

    void FillGauge()
    {
        gaugeXP = Math.Min(GettingExp, gaugeXP + BattleUtility.I.Time.DeltaTime * NecessaryEXP);
        if (gaugeXP >= NowLevelNecessaryEXP)
        {
            gaugeXP = NowLevelNecessaryEXP;
            LevelUp();
        }
        IncreaseCallback?.Invoke();
    }

    void SetGauge()
    {
        float width = gaugeRange.Size.X, share = Math.Clamp((gaugeXP - PreviousNecessaryEXP) / NecessaryEXP, 0, 1);
        levelGauge.Rect.SizeDelta = levelGauge.Rect.SizeDelta with { X = width * share };
    }

    /// <summary>
    /// One after the other, never over another panel and never while the hero is in the air: whoever jumps wants to see where it leads.
    /// </summary>
    void RaiseLevelUp()
    {
        if (waitingEvents == 0 || isHandlingEvent || BattleUtility.I.Time.IsStop || playerObject is not { IsGround: true, IsAlive: true })
            return;
        waitingEvents--;
        if (LevelUpCallBack == null)
            return;
        isHandlingEvent = true;
        LevelUpCallBack(EventLevel + 1, () =>
        {
            isHandlingEvent = false;
            EventLevel++;
            BattleUtility.I.SaveSuspendData();
        });
    }

    void PreparePlayerEffect(Figure effect)
    {
        effect.Player.Signalled += (_, name) => waitingEvents += name == LevelUpEvent ? 1 : 0;
        HideAtEnd(effect);
    }

    static void HideAtEnd(Figure effect) => effect.Player.Completed += _ => effect.Object.IsActiveSelf = false;

    static Figure TakeHidden(List<Figure> effects, Action<Figure> prepare)
    {
        if (effects.Find(static effect => !effect.Object.IsActiveSelf) is { } hidden)
            return hidden;
        var copy = effects[0].Object.Copy(effects[0].Object.Parent).Get<Figure>()!;
        prepare(copy);
        effects.Add(copy);
        return copy;
    }

    static void Show(Figure effect)
    {
        effect.Object.SiblingIndex = int.MaxValue;
        effect.Object.IsActiveSelf = true;
        effect.Player.Clear();
        effect.Player.Set(EffectAnimationName, isLoop: false);
    }

    static int Grow(float start, int level) => (int)MathF.Floor(start * (level * PercentByLevel / 100f + 1));
}
