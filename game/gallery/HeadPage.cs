namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>The views of the head, and how they show what a player gains. Nothing is saved.</summary>
public sealed class HeadPage : Component
{
    const int Rank = 7, Gold = 12_345, Stamina = 4, MaxStamina = 46, Gain = 30;

    /// <summary>One for each view, in the order of <see cref="HeaderManager.ViewType"/>.</summary>
    public HeaderManager[] Heads = [];

    public CommonButton GoldButton, StaminaButton, RankButton;

    protected override void OnStarted()
    {
        for (int i = 0; i < Heads.Length; i++)
            Heads[i].ChangeViewType((HeaderManager.ViewType)i);
        Director.I.UserCommon.FakeStaminaUpaData(Stamina, MaxStamina);
        GoldButton.SetClick(() => Director.I.UserCommon.SetGoldEventValue(Gold));
        StaminaButton.SetClick(() => Heads[0].StaminaBar.ChangeStaminaPerformance(Gain));
        RankButton.SetClick(RiseTwoRanks);
    }

    protected override void OnDestroyed() => Director.I.UserCommon.ShowRealStamina();

    void RiseTwoRanks()
    {
        var ranks = DataStore.UserRank.LoadMaster();
        int start = ExperienceOf(Rank) + 50;
        Heads[0].UserInfoTag.ExperienceAnimation(ExperienceOf(Rank + 2) + 100 - start, start, Rank, Rank + 2, null);

        int ExperienceOf(int rank) => ranks.Find(row => row.Level == rank)!.TotalExperience;
    }
}
