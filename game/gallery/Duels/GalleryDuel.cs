/*
 * Sends the player into a practice duel against his own deck under another name. Begin first
 * completes the user's data, then packs the stage and the opponent into TempData, and changes to
 * the PvP scene last, because the call that changes it carries none of this itself.
 */
namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Pvp;
using Tessaron.Util;

/// <summary>A duel against somebody with the player's own hero and basket.</summary>
static class GalleryDuel
{
    /// <summary>
    /// Every duel is handed this same array, so code that changed its entries would change later
    /// duels too.
    /// </summary>
    static readonly int[] boons = [1, 2, 3, 4, 5, 6, 7, 8, 9];

    /// <summary>The player must have a hero by now.</summary>
    public static void Begin(PvpStageNameData stage)
    {
        if (DataStore.User.GetUserName() == "")
            DataStore.User.SetUserName("Maple");
        GalleryPlayer.LearnKnacks();
        // This comes before the opponent is built, whose character, weapons and boosts are read
        // from the deck.
        NewPlayer.FillEmptyDeck();
        Director.I.UserCommon.SetCombatPoint();
        Director.I.TempData.Add(TempKey.ToPvpBattle, new PvpDeliveryTempData
        {
            PvpStageNameData = stage,
            MatchPlayerData = new(
                "", DeckRestClient.GetPvpDeckCharacterData(), DeckRestClient.GetPvpSlotDeckWeapons(), DeckRestClient.GetSlotPotentialBoosts(),
                DeckRestClient.GetSlotAllianceBoosts())
            { Name = "Quince", UserRank = DataStore.User.GetUserRank(), CombatPoint = DataStore.User.GetUserCombatPoint() },
            SpecialSkillIdList = boons,
            SpecialSkillAcquisitionType = SpecialSkillAcquisitionType.Random,
            WeaponAppearanceType = WeaponAppearanceType.CurtainRaising,
            IsPractice = true,
        });
        Director.I.Scene.ChangeScene(SceneName.PvP, saveFlag: false);
    }
}
