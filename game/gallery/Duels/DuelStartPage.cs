namespace Tessaron.Gallery;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Pvp;
using Tessaron.Util;

/// <summary>
/// Leads straight into a duel against one's own basket, with the designers' tables as they are now. "DuelStart/22" is held on map 22,
/// "DuelStart/22.5" with what somebody has who comes to world 5.
/// </summary>
public sealed class DuelStartPage : Component
{
    const int UsualWorld = 3;

    static readonly int[] boons = [1, 2, 3, 4, 5, 6, 7, 8, 9];

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        int[] wanted = [.. GalleryMenu.FirstPage.Split('.').Select(word => int.TryParse(word, CultureInfo.InvariantCulture, out int number) ? number : 0)];
        bool isNew = !NewPlayer.Exists;
        GalleryPlayer.Create();
        if (DataStore.User.GetUserName() == "")
            DataStore.User.SetUserName("Maple");
        if (isNew)
            Veteran.Grow(wanted.ElementAtOrDefault(1) is > 0 and var world ? world : UsualWorld);
        GalleryPlayer.LearnKnacks();
        NewPlayer.FillEmptyDeck();
        Director.I.TempData.Add(TempKey.ToPvpBattle, new PvpDeliveryTempData
        {
            PvpStageNameData = FindStage(wanted[0]),
            MatchPlayerData = new(
                "", DeckRestClient.GetPvpDeckCharacterData(), DeckRestClient.GetPvpSlotDeckWeapons(), DeckRestClient.GetSlotPotentialBoosts(),
                DeckRestClient.GetSlotAllianceBoosts()) { Name = "Quince" },
            SpecialSkillIdList = boons,
            SpecialSkillAcquisitionType = SpecialSkillAcquisitionType.Random,
            WeaponAppearanceType = WeaponAppearanceType.CurtainRaising,
            IsPractice = true,
        });
        Director.I.Scene.ChangeScene(SceneName.PvP, saveFlag: false);
    }

    /// <summary>The stage to which the map belongs; any other number leads to the first one, on one of its maps.</summary>
    static PvpStageNameData FindStage(int map)
    {
        var stages = DataStore.StageName.LoadPvpMaster();
        if (stages.Find(row => row.StageIdList.Contains(map)) is not { } stage)
            return stages[0];
        stage.StageIdList = [map];
        return stage;
    }
}
