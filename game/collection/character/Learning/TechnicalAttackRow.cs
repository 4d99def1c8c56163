/*
 * Shows one knack of the hero and, while it is locked, what it takes to learn it.
 * TechnicalAttackViewPort calls SetData with a place in the hero's list; RefreshView then looks up
 * the knack there and sets view, lock and conditions together.
 */
namespace Tessaron.Character.CharacterDetail;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A knack, and what it takes to learn it.</summary>
public sealed class TechnicalAttackRow : Component
{
    const int FreeLevel = 1;

    [Field] TechnicalAttackView skillView;
    [Field] TechnicalAttackOpenConditionsView conditionsView;
    [Field] SkillLock skillLock;

    int index;

    /// <summary>The knack that is shown.</summary>
    public TechnicalAttackData? TechnicalAttackData { get; private set; }

    public CommonScrollButton LockButton => skillLock.LockButton;

    static CharacterDetailSingleManager Shown => CharacterDetailSingleManager.I;

    public void SetData(int index)
    {
        this.index = index;
        RefreshView();
    }

    public void SetScroll(ScrollView? scroll) => LockButton.SetScroll(scroll);

    public void RefreshView()
    {
        var (master, user) = (Shown.CharacterData, Shown.UserCharacterData);
        var knack = master.TechnicalAttackList[index];
        TechnicalAttackData = Shown.TechnicalDataDic[knack.TechnicalAttackId];
        skillView.SetData(TechnicalAttackData);
        // A knack with release level 1 shows no lock even if its flag is false; with release level
        // 5 and the same flag it is locked.
        bool isLocked = !user.OpenTechnicalAttacks[index] && knack.ReleaseLevel > FreeLevel;
        skillLock.Refresh(isLocked, knack.ReleaseLevel);
        conditionsView.Object.IsActiveSelf = isLocked;
        if (isLocked)
            conditionsView.SetData(user.Level, master, index);
    }

    /// <summary>
    /// The place is read at the click, so the dialog opens for the knack the row shows by then.
    /// </summary>
    protected override void OnCreated() => LockButton.SetClick(() => Shown.OpenTechnicalAttackOpenDialog(index));
}
