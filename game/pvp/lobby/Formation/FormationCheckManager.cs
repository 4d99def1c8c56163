/*
 * Prepares a duel: it shows the chosen hero and weapons, takes the stake and offers the start
 * button. Initialize wires the buttons, the league watch and the ticket callback, and OpenScene
 * then stores opponent and mode and redraws the whole panel from them. The flag isDefenceDeck
 * decides which of two baskets is drawn; Turn flips it behind a fade and runs OpenScene again with
 * the same arguments. Changes of deck, tickets or league redraw just the parts they touch, and
 * each ends in StartButtonActivityUpdate, which weighs the shared flags and the ticket count anew.
 */
namespace Tessaron.PvpTop;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>The last look at hero and basket before a match; without an opponent also at the basket that others fight.</summary>
public sealed partial class FormationCheckManager : LobbyPanel
{
    /// <summary>Where the start button's word stands: above the price, or alone.</summary>
    const float NormalStartTextPosition = 18, PracticeStartTextPosition = 0;

    [Field] WeaponDeckChange weaponDeckChange;
    [Field] Label titleText, combatPointText;
    [Field] PvpTopWeaponIconScroll pvpTopWeaponIconScroll;
    [Field] DuelHero hero;
    [Field] LeagueFoes foes;
    [Field] PvpUserBase opponentCard;
    [Field] CommonButton weaponDeckButton, characterEditButton, defenceDeckButton, startButton;
    [Field] CanvasRect battleStartText;

    /// <summary>The price on the start button.</summary>
    [Field] SceneObject leagueLimitText;
    [Field] Label leagueLimitDayText;

    /// <summary>Behind the hero who keeps the house.</summary>
    [Field] SceneObject defenceShield;

    /// <summary>Hidden in practice.</summary>
    [Field] List<SceneObject> practiceBattleInactiveObjectList;

    Action? backButtonCallback;
    Func<PvpMaintenanceData, bool> maintenanceFunction;
    PvpOtherUserData? pvpOtherUserData;
    /// <summary>
    /// isPvpOpen is taken from the league in Initialize and cleared by EndLeague; isDefenceDeck
    /// changes in Turn, behind the fade.
    /// </summary>
    bool isPractice, isPvpOpen, isDefenceDeck;

    static PvpTopDataManager Data => PvpTopDataManager.I;

    /// <param name="backButtonCallback">Called when the screen has gone.</param>
    /// <param name="maintenanceFunction">Tells whether the duels are shut, and says so to the player.</param>
    public void Initialize(Action backButtonCallback, Func<PvpMaintenanceData, bool> maintenanceFunction)
    {
        (this.backButtonCallback, this.maintenanceFunction) = (backButtonCallback, maintenanceFunction);
        int deck = DataStore.Weapon.GetPvpDeckIndex();
        weaponDeckChange.Init(DataStore.Weapon.GetDeck(deck)?.PageName ?? "", deck, DeckChange, null);
        // The league data must be loaded before Initialize runs, as its null check is waived here.
        isPvpOpen = Data.LeagueData!.IsHeld;
        foes.Show(Data.PvpStageNameData);
        combatPointText.Text = Thousands.Write(DataStore.User.GetUserCombatPoint());
        // The entry in TempData names this lobby as the scene that the player comes from.
        GoTo(weaponDeckButton, SceneName.DeckEdit, () => Director.I.TempData.Add(TempKey.ToDeckEdit, SceneName.PvpTop));
        GoTo(characterEditButton, SceneName.CharacterSelect, () => Director.I.TempData.Add(TempKey.ToCharaSelect, (SceneName.PvpTop, 0)));
        betCountUpButton.SetClick(() => UpdateBetCount(betCount + 1));
        betCountDownButton.SetClick(() => UpdateBetCount(betCount - 1));
        startButton.SetClick(OnClickStartButton);
        backButton.SetClick(CloseScene);
        defenceDeckButton.SetClick(() => Turn(toDefence: true));
        // This panel sleeps while it isn't seen; the league doesn't.
        Data.StartRoutine(Data.WatchLeague(time => leagueLimitDayText.Text = time, EndLeague));
        // The callback is added to those already there, so a second Initialize would make it run
        // twice.
        Data.Ticket.AddTicketCallback += () =>
        {
            ticketsCount = DataStore.PvpBattle.GetTicketCount(TicketType.Total);
            // The stake is passed through its limits again because they move with the tickets.
            // With 0 tickets a stake of 1 is cut to min(1, 0) = 0; when a ticket arrives, that 0
            // lies below MinBetCount and becomes 1.
            UpdateBetCount(betCount);
            StartButtonActivityUpdate();
        };
    }

    /// <param name="pvpOtherUserData">Null for a look at the own basket alone.</param>
    public void OpenScene(PvpOtherUserData? pvpOtherUserData, bool isPractice)
    {
        (this.pvpOtherUserData, this.isPractice) = (pvpOtherUserData, isPractice);
        Appear();
        ShowFormation();
        // The count has to be fresh before UpdateBetCount, which caps the stake by it: a previous
        // stake of 3 with 2 tickets left gives at most 2.
        ticketsCount = DataStore.PvpBattle.GetTicketCount(TicketType.Total);
        UpdateBetCount(DataStore.PvpBattle.GetPreviousTicket());
        foreach (var part in practiceBattleInactiveObjectList)
            part.IsActiveSelf = !isPractice;
        // Without an opponent there is nobody to fight, so the panel is then a mere view of the
        // basket.
        startButton.Object.IsActiveSelf = opponentCard.Object.IsActiveSelf = pvpOtherUserData != null;
        if (pvpOtherUserData != null)
        {
            opponentCard.SetUserData(pvpOtherUserData, isPractice);
            // Whoever goes on clicking on a rival doesn't begin the duel.
            StartRoutine(InputPause.OutlastStrokes());
        }
        battleStartText.Offset = battleStartText.Offset with { Y = isPractice ? PracticeStartTextPosition : NormalStartTextPosition };
        // Needs isPractice and ticketsCount as set above: practice may start with no ticket, a
        // league match needs an open league and at least one.
        StartButtonActivityUpdate();
        // The basket that others fight is for viewing here, so all that edits the own one is
        // hidden with it.
        weaponDeckChange.Object.IsActiveSelf = characterEditButton.Object.IsActiveSelf = weaponDeckButton.Object.IsActiveSelf = !isDefenceDeck;
        // Offered without an opponent alone, so the defence basket can't be reached from this
        // button on the way into a duel.
        defenceDeckButton.Object.IsActiveSelf = pvpOtherUserData == null && !isDefenceDeck;
        defenceShield.IsActiveSelf = isDefenceDeck;
        titleText.Text = Text(isDefenceDeck ? 92 : 37);
    }

    /// <summary>From the basket that others fight it leads back to the own one.</summary>
    public void CloseScene()
    {
        // Vanish is reached with isDefenceDeck false, so the next OpenScene begins with the own
        // basket.
        if (isDefenceDeck)
        {
            Turn(toDefence: false);
            return;
        }
        Vanish(() =>
        {
            Director.I.TempData.Remove(TempKey.ToPvpTop);
            backButtonCallback?.Invoke();
        });
    }

    public void DeckChange(int index, Action? changeAction)
    {
        // Saved before the redraw, because ShowFormation reads the deck index back from DataStore
        // and would otherwise show the old weapons.
        DataStore.Weapon.SavePvpDeckIndex(index);
        ShowFormation();
        StartButtonActivityUpdate();
        changeAction?.Invoke();
    }

    static string Text(int term) => Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", term);

    /// <summary>
    /// The preparation waits for the end of the fade and comes before the change of scene, so the
    /// entry is in TempData when the next scene starts.
    /// </summary>
    static void GoTo(CommonButton button, SceneName scene, Action prepare) => button.SetClick(() => Director.I.Fade.FadeOut(() =>
    {
        prepare();
        Director.I.Scene.ChangeScene(scene, true);
    }, FadeManager.FadeTime, isMark: true));

    /// <summary>Shows the other of the two baskets.</summary>
    void Turn(bool toDefence)
    {
        // The back key stays off until the fade-in is over, so that it can't act on a half-turned
        // screen.
        Director.I.BackKey.SetEnabled(false);
        Director.I.Fade.FadeOut(() =>
        {
            // Must be set before OpenScene, which picks basket, title and buttons by it.
            isDefenceDeck = toDefence;
            OpenScene(pvpOtherUserData, isPractice);
            Director.I.Fade.FadeIn(() => Director.I.BackKey.SetEnabled(true), FadeManager.FadeTime);
        }, FadeManager.FadeTime, isMark: true);
    }

    void ShowFormation()
    {
        // The defence basket comes whole from the player's own record in Data, while the own one
        // is put together from the hero and deck now selected in DataStore; the two may differ.
        if (isDefenceDeck)
        {
            var deck = Data.OwnUserData.DeckData;
            var defender = deck.DeckCharacterData;
            hero.Show(deck.CharacterId, defender.OpenTechnicalAttacks);
            pvpTopWeaponIconScroll.Initialize(defender, deck.WeaponSlots);
            return;
        }
        int id = DataStore.Character.GetSelectedPvpCharacterId();
        var user = CharacterBehaviourManager.I.GetUserCharaData(id);
        hero.Show(id, user.OpenTechnicalAttacks);
        // A deck that doesn't exist gives an empty list, and so a row without weapons rather than
        // a failure.
        var weapons = DataStore.Weapon.GetDeck(DataStore.Weapon.GetPvpDeckIndex())?.IndexList ?? [];
        pvpTopWeaponIconScroll.Initialize(user, weapons.ConvertAll(WeaponBehaviourManager.I.GetUserWeapon));
    }

    /// <summary>
    /// The league watch also reports a beginning, with false, which changes nothing here. At an end
    /// the flag falls before the button is weighed again; practice can still start, since it
    /// doesn't ask for isPvpOpen.
    /// </summary>
    void EndLeague(bool hasEnded)
    {
        if (!hasEnded)
            return;
        leagueLimitDayText.Text = Text(17);
        isPvpOpen = false;
        StartButtonActivityUpdate();
    }
}
