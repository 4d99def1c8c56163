/*
 * Carries one shake through the server calls into the player's data and on to the animation.
 * GachaServerSend fetches the banner's data, Draw picks the finds on the device and sends them
 * off, and Take runs once they are noted, for a free shake only after NoticeFreeShake. Take then
 * chooses the weapon or the hero branch, and both save through Settle before anything is played.
 * The fields carry the finds, gifts and time from one callback to the next, so each shake needs
 * its own instance.
 */
namespace Tessaron.Gacha;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gacha.CharacterGacha;
using Tessaron.Gacha.WeaponGacha;
using Tessaron.Network;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>
/// One shake, from the player's yes to the moment in which the bough moves. The server notes what was drawn; then finds, gifts, price
/// and counters are saved at one stroke.
/// </summary>
/// <param name="index">The banner's place in the list.</param>
sealed class GachaDraw(GachaShopData banner, int index, GachaMode mode, bool isHalf, bool isFree)
{
    /// <summary>
    /// In the order drawn, with duplicates kept, so its count is also the number of draws that
    /// Settle adds to counters and missions.
    /// </summary>
    List<int> ids = [];
    List<ItemPatternData> presents = [];

    /// <summary>When the player said yes, in Unix seconds.</summary>
    long time;

    public GachaPayType PayType { get; } = mode == GachaMode.Single ? banner.SinglePayType : banner.MultiPayType;

    /// <summary>0 if it is free.</summary>
    public int Cost { get; } = isFree ? 0 : Shakes.GetPrice(isHalf, mode == GachaMode.Single ? banner.SinglePrice : banner.MultiPrice);

    static GachaCommonManager Shakes => GachaCommonManager.I;

    public void GachaServerSend()
    {
        Director.I.Dialog.ShowLoadingDialogManual();
        // Loading spans several callbacks and is ended by hand, so a new early return in Draw or
        // Take has to come with EndLoading.
        Director.I.Dialog.IsLoadingManual = true;
        time = Time.Date.ToUnixTimeSeconds();
        AppRestClient.GetGachaData(banner.GachaId, Draw, Fail);
    }

    static void Fail(int code) => Director.I.Dialog.OpenErrorDialog(code);

    void Draw(GachaData data)
    {
        // This also strips finds below the ticket's promise from the data, so it must come before
        // the draw. On false the player has been told already.
        if (!Shakes.GachaDataInit(data, banner.GachaType))
        {
            Director.I.Dialog.EndLoading();
            return;
        }
        var drawn = Shakes.Draw(banner, mode, data);
        ids = [.. drawn.Select(GachaCommonManager.ParseId)];
        // Stops at the first unknown id, so the refusal is told once. Text that isn't a number
        // arrives here as 0. Nothing has been paid or given yet, but the banner's seed has already
        // moved on.
        if (!ids.TrueForAll(id => Shakes.CheckGachaResultData(id, banner.GachaType)))
        {
            Director.I.Dialog.EndLoading();
            return;
        }
        // A single shake brings only gold.
        presents = [.. (data.PresentList ?? []).Where(present => mode == GachaMode.Multi || present.Type == ItemType.Money)
            .Select(present => new ItemPatternData(present.Type, present.Id, present.Quantity))];
        AppRestClient.SaveGachaResult(banner.GachaId, drawn, isFree ? NoticeFreeShake : Take, Fail, isBackGround: false);
    }

    void NoticeFreeShake()
    {
        // Uses the time taken before the first request, so slow answers don't shift it. The claim
        // is stored before the server hears of it, and Settle clears it together with saving the
        // finds.
        DataStore.User.ClaimFreeShake(time);
        UserRestClient.NoticeFreeGacha(Take, Fail);
    }

    /// <summary>The server has noted it.</summary>
    void Take()
    {
        Director.I.Dialog.EndLoading();
        if (isFree)
            Shakes.SetFreeGachaFalse();
        else if (!Shakes.CheckPaymentCostWithDialog(PayType, Cost))
            return;
        if (banner.GachaType == GachaType.Character)
            GachaActionCharacter();
        else
            GachaActionWeapon();
    }

    void GachaActionWeapon()
    {
        // Has to come before Settle: the list is what the player owned before the shake, and
        // recorded later it would make no find look new.
        WeaponGachaManager.I.RecordWeaponBookIdList();
        List<UserWeaponData> weapons = [];
        // The list is filled inside the commit and read right after it, for the pictures and the
        // animation.
        Settle(MissionJudge.OnceWeaponGacha, () => weapons = WeaponBehaviourManager.I.CreateWeaponByIdMulti(ids, isDebug: false));
        var resources = Director.I.Resource;
        foreach (var weapon in weapons.Select(weapon => WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId)))
        {
            resources.RegisterListWeapon(weapon.ImageName, null);
            resources.RegisterListIconWeapon(weapon.IconName, null);
        }
        resources.StartLoadAll();
        Shakes.UpdatePageView();
        if (mode == GachaMode.Multi)
            WeaponGachaManager.I.PalyMultiGachaSkeleton(weapons);
        else
        {
            WeaponGachaManager.I.PalySingleGachaSkeleton(weapons[0], index);
            WeaponGachaManager.I.HideSingleResultDialog();
        }
        Track(AttributionTrackingDefine.GachaWeaponSingle, AttributionTrackingDefine.GachaWeaponMulti);
        if (GachaTutorialManager.I.IsDidStep4)
            GachaTutorialManager.I.Step5();
    }

    void GachaActionCharacter()
    {
        CharacterGachaManager.I.RecordCharaBookIdList();
        List<UserCharacterData> heroes = [];
        Dictionary<int, (int Count, Rarity Rarity)> over = [];
        Settle(MissionJudge.OnceCharacterGacha, () =>
        {
            // Twins without further use are turned into items and join the presents here. Settle
            // runs this step before SavePresent, otherwise those items would never be given.
            heroes = CharacterBehaviourManager.I.CreateCharaByIdMulti(ids, out over);
            presents.AddRange(Road.GetCharacterChangeItem([.. over.Values]));
        });
        var resources = Director.I.Resource;
        foreach (var hero in heroes.Select(hero => CharacterBehaviourManager.I.GetCharaData(hero.Id)))
        {
            resources.RegisterListCharacter(hero.ModelName, null);
            resources.RegisterListIconCharacter(hero.IconName, null);
        }
        resources.StartLoadAll();
        Shakes.UpdatePageView();
        if (mode == GachaMode.Multi)
            CharacterGachaManager.I.PalyMultiGachaSkeleton(heroes, over);
        else
        {
            // A hero without such a twin isn't in the dictionary; the default then has a count of
            // 0, which the dialog reads as none.
            CharacterGachaManager.I.PalySingleGachaSkeleton(heroes[0], index, over.GetValueOrDefault(heroes[0].Id));
            CharacterGachaManager.I.HideSingleResultDialog();
        }
        Track(AttributionTrackingDefine.GachaCharaSingle, AttributionTrackingDefine.GachaCharaMulti);
    }

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    /// <summary>All of it, or nothing.</summary>
    /// <param name="create">Gives the player what was drawn.</param>
    void Settle(MissionJudge mission, Action create)
    {
        Road.Commit(() =>
        {
            create();
            Shakes.SavePresent(presents);
            if (isFree)
                DataStore.User.SetClaimedFreeShake(false);
            else
            {
                // Cost was fixed when the shake was created; half price is an integer division, so
                // 301 would cost 150.
                Shakes.GachaPayment(PayType, Cost);
                Shakes.SaveUserHalfPriceData(banner.GachaId, mode);
            }
            // Ten finds take a counter of 35 to 45, but a single one of the highest rarity among
            // them sets it to 0, wherever it stood in the ten.
            Shakes.CountDraws(ids, banner.GachaType);
            DataStore.Mission.SaveJudgeData(mission, ids.Count);
            DataStore.UserFlag.SetBackUp(true);
            if (GachaTutorialManager.I.IsDidStep4)
                GachaTutorialManager.I.SaveGachaTutorial();
        });
        // Only after the commit, so that the gifts shown later are ones that were saved.
        Shakes.RememberPresents(presents);
        Shakes.CountCombatPoint();
        if (isFree)
            Shakes.AwaitFreeGacha();
    }

    void Track(AttributionTrackingDefine single, AttributionTrackingDefine multi) =>
        Director.I.Tracking.TrackEventAttribution(mode == GachaMode.Multi ? multi : single);
}
