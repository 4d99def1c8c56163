namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Battle.Weapon;
using Tessaron.Engine;

/// <summary>A weapon in the pause. It can be lifted out of the row; its place closes behind it and opens where it is put down.</summary>
public sealed class PauseWeaponIcon : WeaponIcon, ICarried
{
    const float AnimationTime = 0.2f;

    /// <summary>The width of its place in the row while the weapon is lifted.</summary>
    const float CloseValue = 0.01f;

    /// <summary>On its place in the row.</summary>
    [Field] LayoutElement layoutElement;

    /// <summary>Lets it look lifted.</summary>
    [Field] Animator animator;

    /// <summary>Marks the closed place.</summary>
    [Field] SceneObject redLine;

    Routine? animation;
    float openValue;
    int siblingIndex;
    bool isClose;

    /// <summary>Whether the player may put the row in order.</summary>
    public bool IsSortable { get; set; }

    public SceneObject Place => layoutElement.Object;

    public PlayerWeaponInformation PlayerWeaponInformation { get; private set; } = null!;

    bool IsAnimation => animation is { IsRunning: true };

    public void SetWeaponData(PlayerWeaponInformation playerWeaponInformation)
    {
        PlayerWeaponInformation = playerWeaponInformation;
        SetWeaponData(playerWeaponInformation.PlayerWeaponData);
    }

    /// <summary>Lifts it out of the row.</summary>
    /// <param name="parent">Where it can be moved freely.</param>
    public void CloseAnimation(SceneObject parent)
    {
        if (isClose)
            return;
        Settle();
        Object.SetParent(parent);
        Begin(isClose: true);
    }

    /// <summary>Puts it down.</summary>
    public void OpenAnimation()
    {
        if (!isClose)
            return;
        Settle();
        Object.SetParent(Place, keepWorldPlace: false);
        Object.LocalPosition = default;
        Begin(isClose: false);
    }

    /// <summary>Moves its place as soon as nothing else moves there.</summary>
    public void SetSiblingIndex(int index)
    {
        siblingIndex = index;
        if (!IsAnimation)
            Place.SiblingIndex = index;
    }

    /// <summary>Places without a weapon stay behind it.</summary>
    public void SetAsLastSibling() => SetSiblingIndex(Place.Parent!.Children.Count(static place => place.IsActiveSelf) - 1);

    public SceneObject? Carry(Vector2 direction)
    {
        int next = Place.SiblingIndex + (int)direction.X;
        var row = Place.Parent!.Children;
        if (!IsSortable || isClose || next == Place.SiblingIndex || next < 0 || next >= row.Count || !row[next].IsActiveSelf)
            return null;
        Settle();
        Place.SiblingIndex = next;
        return Object;
    }

    /// <summary>Ends what its place is just doing.</summary>
    public void Settle()
    {
        if (!IsAnimation)
            return;
        animation!.Stop();
        End();
    }

    protected override void OnCreated() => openValue = layoutElement.LeastWidth;

    void Begin(bool isClose)
    {
        this.isClose = isClose;
        siblingIndex = Place.SiblingIndex;
        redLine.IsActiveSelf = false;
        battleButton.IsScrollEnable = battleButton.IsEnable = false;
        animator.SetBool("isLifted", isClose);
        animation = StartRoutine(Move());
    }

    IEnumerator<Wait> Move()
    {
        float start = layoutElement.LeastWidth, end = isClose ? CloseValue : openValue;
        for (float time = 0; time < AnimationTime; time += BattleUtility.I.Time.Ignore0UnscaledDeltaTime)
        {
            layoutElement.LeastWidth = start + (end - start) * time / AnimationTime;
            yield return Wait.NextFrame;
        }
        End();
    }

    void End()
    {
        Place.SiblingIndex = siblingIndex;
        layoutElement.LeastWidth = isClose ? CloseValue : openValue;
        redLine.IsActiveSelf = isClose;
        battleButton.IsScrollEnable = battleButton.IsEnable = !isClose;
    }
}
