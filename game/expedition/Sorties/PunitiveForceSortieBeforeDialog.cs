/*
 * Shows one stage's party before it leaves and decides whether it may go. SetDataAndOpen fetches
 * the party once and hands that same object to the member dialog and to Send. SetMember redraws
 * all that depends on the members, and runs on opening, after a new choice, and when Send finds
 * that the party can't leave.
 */
namespace Tessaron.MainMenu;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A last look before a party leaves: what may be found, who goes, and whether they will make it.</summary>
public sealed partial class PunitiveForceSortieBeforeDialog : CommonDialog
{
    [Field] List<PunitiveForceSlot> charaIcons;
    [Field] PunitiveForceMemberSelectDialog memberSelectDialog;
    [Field] CommonButton memberButton, sortieButton;

    /// <summary>Seen while nobody has been chosen.</summary>
    [Field] SceneObject noMemberTips;

    [Field] EventQuestContent eventContent;
    [Field] SceneObject tryCountMessage;
    [Field] Label tryCountText, staminaText, successRateText, clearTimeText;
    [Field] DropRateStars dropRateStars;

    /// <summary>
    /// The selected PvP and normal characters, which SetMember marks in the slots; read once on
    /// each opening.
    /// </summary>
    IReadOnlyList<int> deckIds = [];

    static MainMenuPunitiveForceManger Parties => MainMenuManager.I.PunitiveForceManger;

    /// <param name="tryCountText">What the play button says of the tries that are left.</param>
    public void SetDataAndOpen(EventStageNameData stage, bool isViewTryText, string tryCountText)
    {
        OpenDialog();
        var party = Parties.GetPunitive(stage);
        deckIds = [DataStore.Character.GetSelectedPvpCharacterId(), DataStore.Character.GetSelectedCharacterId()];
        memberButton.SetClick(() => ChooseMembers(stage, party));
        sortieButton.SetClick(() => Send(stage, party));
        this.tryCountText.Text = tryCountText;
        tryCountMessage.IsActiveSelf = isViewTryText;
        staminaText.Text = stage.Stamina.ToString();
        sortieButton.BackImage!.Color = stage.DifficultyColorFour;
        eventContent.SetBanner(stage);
        SetItem(stage);
        SetMember(stage, party);
    }

    public void SetMember(EventStageNameData stage, UserPunitiveForceData party)
    {
        // Slots beyond the number of members are hidden: with 3 members and 5 slots, the last two
        // go.
        for (int i = 0; i < charaIcons.Count; i++)
            if (i < party.CharacterList.Count && party.CharacterList[i] is var id)
                charaIcons[i].SetData(id, Parties.CanNotSortieCharacterList.Contains(id), deckIds.Contains(id));
            else
                charaIcons[i].Object.IsActiveSelf = false;
        // Looks for a member the player has, so the tip also shows when the list holds only
        // characters that aren't owned.
        noMemberTips.IsActiveSelf = !party.CharacterList.Exists(CharacterBehaviourManager.I.CheckCharaIsHave);
        successRateText.Text = UserCommonManager.GetFloatPercentage(party.SuccessRate, 0);
        // An empty time text is shown as a dash.
        clearTimeText.Text = UserCommonManager.GetTimeFormatHourMinute(party.ClearTime) is { Length: > 0 } time ? time : "-";
        dropRateStars.SetStar(party.DropItemStarCount);
        sortieButton.IsEnable = CanLeave(party);
    }

    /// <summary>
    /// The party must be at home, have a chance above 0 and at least one owned member, and no
    /// member may be in CanNotSortieCharacterList. It sets the button and is asked again in Send,
    /// so both keep one rule.
    /// </summary>
    static bool CanLeave(UserPunitiveForceData party) =>
        party is { IsSortie: false, SuccessRate: > 0 } && party.CharacterList.Exists(CharacterBehaviourManager.I.CheckCharaIsHave)
        && !party.CharacterList.Exists(Parties.CanNotSortieCharacterList.Contains);

    void ChooseMembers(EventStageNameData stage, UserPunitiveForceData party)
    {
        // Each choice gets its own copy, destroyed on closing. The callback brings no data;
        // SetMember reads the party again.
        var dialog = memberSelectDialog.Copy(CommonBehaviourManager.I.CanvasSecond);
        dialog.SetCloseAction(dialog.Object.Destroy);
        dialog.SetDataAndOpen(stage, party, deckIds, () => SetMember(stage, party));
    }
}
