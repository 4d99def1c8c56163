namespace Tessaron.Character.CharacterDetail;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Asks before a trait or a knack is opened.</summary>
public abstract class SkillOpenDialog : CommonDialog
{
    [Field] CommonButton okButton;

    protected static CharacterDetailSingleManager Shown => CharacterDetailSingleManager.I;

    /// <summary>Its place in the hero's list.</summary>
    protected int Index { get; set; }

    /// <summary>Called when the player has read that it is open.</summary>
    protected Action? Opened { get; set; }

    public override void OpenDialog()
    {
        base.OpenDialog();
        // Its answer comes up over the locks: whoever goes on clicking on one pays nothing.
        StartRoutine(InputPause.OutlastStrokes());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        okButton.SetClick(Open);
    }

    protected void SetCanOpen(OpenConditionsView conditions)
    {
        okButton.SetColor(conditions.Missing == null ? ColorDefine.YesButton : ColorDefine.DefaultButton);
        Shown.SetCanGrow(okButton, conditions.Missing);
    }

    /// <summary>Tests the level again, pays and opens.</summary>
    protected abstract void Open();

    /// <param name="points">The alliance points with and without a price.</param>
    protected void Open(
        int releaseLevel, IEnumerable<ItemPatternData> releaseItems, Func<UserCharacterData, List<bool>> flags, (int Large, int Small) points, Action missions,
        string body, string title)
    {
        if (Shown.RefuseIfAway())
            return;
        var costs = releaseItems.Where(item => !ItemPatternBehaviourManager.I.CheckIsNonItem(item)).ToList();
        var user = Shown.UserCharacterData;
        if (flags(user)[Index] || user.Level < releaseLevel
            || !Shown.Grow(costs, changed => flags(changed)[Index] = true, costs.Count > 0 ? points.Large : points.Small, missions))
            return;
        CloseDialog();
        var learner = Shown.CharacterData;
        CommonBehaviourManager.I.CreateAndOpenUnLockDialog(body, title, End)
            .Get<CharaSkeletonGraphicView>()!.SetSkeleton(learner.ModelName, learner.AdjustScale, learner.AdjustMix);

        void End()
        {
            Opened?.Invoke();
            // The next level lies below the news: whoever goes on clicking there buys none.
            Shown.StartRoutine(InputPause.OutlastClosing());
        }
    }
}
