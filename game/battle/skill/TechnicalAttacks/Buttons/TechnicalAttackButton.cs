namespace Tessaron.Battle.TechnicalAttack;

using System.Globalization;
using Tessaron.Battle.Player;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Battle.UI;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>
/// Makes one great move: shows what it costs, how long it runs and when it is ready again. A finger that slides off it takes the
/// stick, so that nobody has to let go in a fight.
/// </summary>
public sealed class TechnicalAttackButton : BattleButton
{
    /// <summary>Seconds in which the glow grows, and then settles.</summary>
    const float PopTime = 0.1f;

    const float LargestPop = 5.25f, SettledPop = 4.05f;

    static readonly Color possibleTextColor = new(1, 212 / 255f, 0), impossibleTextColor = new(179 / 255f, 179 / 255f, 179 / 255f);
    static readonly WidgetMaterial backGrayMaterial = new() { GrayAmount = 1, EffectColor = ColorDefine.HSVToRGB(0, 0, 25, 100) };
    static readonly WidgetMaterial frontGrayMaterial = new() { GrayAmount = 1, EffectColor = ColorDefine.HSVToRGB(0, 0, 40, 100) };

    /// <summary>The move's picture twice: the one in front fills up while the move recovers.</summary>
    [Field] Image buttonImage, frondButtonImage;

    /// <summary>Lies over it when the hero can't make the move now.</summary>
    [Field] Image cantImage;

    [Field] Label useGaugeText, operationTimerText;

    /// <summary>Glows while the move is possible.</summary>
    [Field] CanvasFigure possibleEffect;

    [Field] SceneObject buttonTrans;

    PlayerObject playerObject = null!;
    PointerListener? controllEventTrigger;
    bool isSendEventData, isLastPossible = true;
    int shownTenths = -1;

    /// <summary>Null while it has no move.</summary>
    public TechnicalAttackOperationData? TechnicalAttackOperationData { get; private set; }

    /// <param name="controllEventTrigger">The stick.</param>
    public void Initialize(TechnicalAttackOperationData operation, PlayerObject playerObject, PointerListener? controllEventTrigger)
    {
        (TechnicalAttackOperationData, this.playerObject, this.controllEventTrigger) = (operation, playerObject, controllEventTrigger);
        IsCover = IsChangeBackKey = IsSe = false;
        useGaugeText.Text = operation.UseGauge.ToString(CultureInfo.InvariantCulture);
        useGaugeText.Color = possibleTextColor;
        string icon = operation.IconName;
        BattleUtility.I.LoadIconTechnicalAttack(icon, () => buttonImage.Sprite = frondButtonImage.Sprite = BattleUtility.I.GetAssetBundleSprite(icon));
    }

    public void SetScale(float scale) => buttonTrans.LocalScale = new(scale);

    public bool IsPossibleTechnicalAttackCondition() =>
        TechnicalAttackOperationData is { } operation && playerObject.TechnicalAttackManager.IsPossibleOperation(operation);

    public bool IsPossiblePlayerCondition() =>
        TechnicalAttackOperationData!.IsPossiblePlayerCondition(playerObject.AbilityManager, playerObject.LocalTimeScale, playerObject.IsTimeStop);

    public override void OnPointerDown(PointerEvent pointer)
    {
        if (IsPossibleTechnicalAttackCondition() && IsPossiblePlayerCondition() && !BattleUtility.I.Time.IsStop)
            base.OnPointerDown(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        if (!isSendEventData)
        {
            base.OnPointerUp(pointer);
            return;
        }
        isSendEventData = false;
        Pointers.Send(controllEventTrigger?.Object, PointerEventKind.Up, pointer);
    }

    public override void OnBeginDrag(PointerEvent pointer)
    {
        OnPointerExit(pointer);
        if (!controllEventTrigger.IsAlive())
            return;
        isSendEventData = true;
        Pointers.Send(controllEventTrigger.Object, PointerEventKind.Down, pointer);
    }

    /// <summary>Hidden, it never hears that the finger goes up.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        isSendEventData = false;
    }

    protected override void OnFrame()
    {
        if (TechnicalAttackOperationData is not { } operation || BattleUtility.I.Time.IsStop)
            return;
        using var glance = new Glance();
        ShowTimes(operation);
        bool isPossible = IsPossibleTechnicalAttackCondition(), isGray = !isPossible && operation.IsPossibleOperation;
        buttonImage.Material = isGray ? backGrayMaterial : null;
        frondButtonImage.Material = isGray ? frontGrayMaterial : null;
        bool isAllowed = IsPossiblePlayerCondition();
        cantImage.Enabled = !isAllowed;
        ShowPossible(isPossible && isAllowed);
    }

    void ShowTimes(TechnicalAttackOperationData operation)
    {
        frondButtonImage.FillAmount = operation.WaitRate;
        operationTimerText.Enabled = operation.IsOperation;
        int tenths = (int)MathF.Round(operation.OperationTime * 10);
        if (!operation.IsOperation || tenths == shownTenths)
            return;
        shownTenths = tenths;
        operationTimerText.Text = (tenths / 10f).ToString("0.0", CultureInfo.InvariantCulture);
    }

    void ShowPossible(bool isPossible)
    {
        if (isPossible == isLastPossible)
            return;
        isLastPossible = isPossible;
        useGaugeText.Color = isPossible ? possibleTextColor : impossibleTextColor;
        possibleEffect.Object.IsActiveSelf = isPossible;
        if (!isPossible)
            return;
        BattleUtility.I.Sound.PlaySe(SeDefine.PossibleTechnicalAttack);
        possibleEffect.StartRoutine(EffectAnimationRoutine());
    }

    /// <summary>The glow bursts out and settles, at once if the button is hidden meanwhile. A stopped battle holds it.</summary>
    IEnumerator<Wait> EffectAnimationRoutine()
    {
        try
        {
            for (float time = 0; time < 2 * PopTime; time += BattleUtility.I.Time.UnscaledDeltaTime)
            {
                float share = time / PopTime;
                possibleEffect.Color = Color.White.WithAlpha(Math.Min(share, 1));
                possibleEffect.Object.LocalScale = new(share < 1 ? LargestPop * share : float.Lerp(LargestPop, SettledPop, share - 1));
                yield return Wait.NextFrame;
            }
        }
        finally
        {
            possibleEffect.Color = Color.White;
            possibleEffect.Object.LocalScale = new(SettledPop);
        }
    }
}
