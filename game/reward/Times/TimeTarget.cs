namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

/// <summary>A time to beat, with its medal and its gift.</summary>
public sealed class TimeTarget : Component
{
    const string AnimationNameClear = "Clear", AnimationNameNoneClear = "NoneClear";
    const int UnitFontSize = 21;

    static readonly Color clearColor = new ByteColor(255, 255, 76), noneClearColor = Color.White;

    [Field] Label clearTimeText;

    /// <summary>Shines as long as there is something to win.</summary>
    [Field] SceneObject sunBurstImage;

    [Field] Animator animator;
    [Field] UtilCommonItemIcon itemIcon;

    float bestTime;

    public ClearTimeRewardData Data { get; private set; } = new();

    public ItemPatternData Reward => new(Data.Type, Data.Id, Data.Quantity);

    /// <summary>A time of 0 is none, and so is one that earns nothing.</summary>
    public bool IsExist { get; private set; }

    /// <summary>Whether the player has seen how the medal was won.</summary>
    [Derived] public bool IsAlreadyDirection { get; set; }

    /// <summary>Whether the player was quick enough.</summary>
    public bool IsClear => IsExist && bestTime != TimeAttackDialog.NoneData && bestTime <= Data.ClearTime;

    public bool IsStamped => animator.Current is var now && now.Is(AnimationNameClear) && now.Time >= 1;

    public void SetData(ClearTimeRewardData data, float bestTime, bool isKnownReward)
    {
        (Data, this.bestTime) = (data, bestTime);
        IsExist = data is { ClearTime: > 0, Quantity: > 0 } && isKnownReward;
        Object.IsActiveSelf = IsExist;
        clearTimeText.Text = Define.PlayTimeRecord(data.ClearTime, UnitFontSize);
        if (IsExist)
            itemIcon.SetData(data.Type, data.Id, data.Quantity, false);
    }

    public void InitializeIcon(IReadOnlyList<WeaponData> weapons, IReadOnlyList<CharacterData> characters, IReadOnlyList<ItemData> items, bool isRegistar) =>
        itemIcon.Initialize(weapons, characters, items, isRegistar);

    /// <summary>As it was when the player last saw it.</summary>
    public void ShowOpening()
    {
        if (IsAlreadyDirection && IsClear)
            animator.Play(AnimationNameClear, 1);
        else
            animator.Play(AnimationNameNoneClear);
        SetCondition();
    }

    public void Stamp() => animator.Play(AnimationNameClear);

    public void SetCondition()
    {
        bool isWon = IsAlreadyDirection && IsClear;
        clearTimeText.Color = isWon ? clearColor : noneClearColor;
        sunBurstImage.IsActiveSelf = !isWon;
    }
}
