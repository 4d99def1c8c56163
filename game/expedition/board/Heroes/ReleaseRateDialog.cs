namespace Tessaron.AllianceBoost;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>All heroes of the player, and what each can still teach the alliance. A tap leads to the hero's sheet.</summary>
public sealed class ReleaseRateDialog : CommonDialog
{
    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect tplRow;

    List<(CharacterData Character, float Rate)> dataList = [];
    Action? resetCallback;

    /// <summary>In the order in which they are listed.</summary>
    public IEnumerable<CharacterData> Heroes => dataList.Select(row => row.Character);

    public override void OpenDialog()
    {
        base.OpenDialog();
        scroll.Init(tplRow, InfoChange, SetData(), InitDeckButton);
    }

    /// <summary>Counts afresh, whoever has learned most first.</summary>
    /// <returns>How many heroes there are.</returns>
    public int SetData()
    {
        var awards = DataStore.AllianceBoost.LoadDefineMaster();
        var heroes = CharacterBehaviourManager.I;
        dataList =
        [
            .. heroes.GetAllUserChara()
                .Select(user => (User: user, Character: heroes.GetCharaData(user.Id), AllianceEarnings.Of(user, awards).Rate))
                .OrderByDescending(hero => hero.Rate).ThenByDescending(hero => hero.Character.Rarity).ThenByDescending(hero => hero.User.Level)
                .ThenByDescending(hero => hero.User.OverLimitCount).ThenBy(hero => hero.User.Id).ThenBy(hero => hero.User.GetDate)
                .Select(hero => (hero.Character, hero.Rate)),
        ];
        return dataList.Count;
    }

    public void ResetList() => scroll.ResetCount(SetData());

    /// <summary>Called when a hero's sheet, opened from here, has been closed: the hero may have brought points.</summary>
    public void SetResetAction(Action? action) => resetCallback = action;

    public void InfoChange(CanvasRect row, int index) => row.Get<AllianceCharacterRow>()!.SetData(dataList[index].Character, dataList[index].Rate);

    public void InitDeckButton(List<CanvasRect> rows)
    {
        foreach (var row in rows)
            row.Get<AllianceCharacterRow>()!.Init(scroll.Scroll, () =>
            {
                resetCallback?.Invoke();
                ResetList();
            });
    }
}
