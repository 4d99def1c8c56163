/*
 * Fills the petals of a wheel, draws the winner and plays the turning that leads to it. Spin works
 * out the end of the movement in advance, gives and saves the prize, then starts Run, which
 * replays the same movement frame by frame and finishes with ShowPrize. Both rely on
 * rouletteStopWatch and rouletteAdjustAmount, which must not change in between except as Run
 * advances the watch. Once the prize has been seen, OnPrizeSeen either brings in the second wheel
 * or ends the event.
 */
namespace Tessaron.Battle;

using System.Globalization;
using System.Numerics;
using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;
using SpecialSkillData = Tessaron.Battle.Skill.SpecialSkillData;
using TreasureData = Tessaron.Battle.Item.TreasureData;

// What lies on the petals, and how one of them is won.
public sealed partial class LuckGoddessRoulette
{
    /// <summary>Where nothing of a kind is left to offer, there is gold.</summary>
    void Fill(List<RouletteItem> slots, RouletteState[] states)
    {
        var offered = new List<SpecialSkillData>();
        for (int i = 0; i < slots.Count; i++)
        {
            // Clears the details action left by an earlier filling; the weapon case alone sets a
            // new one.
            slots[i].SetDetails(null);
            switch (states[i])
            {
                // If no boon is left, the guard fails and the slot falls through to the default
                // case, which lays gold there. The weapon case works alike.
                case RouletteState.Skill when specialSkillManager.GetRandomSpecialSkillData(offered) is { } skill:
                    offered.Add(skill);
                    slots[i].SetSpecialSkillData(skill);
                    break;
                case RouletteState.Weapon when playerWeaponDeckManager.GetMostAppearCountNoneHaveRandomPlayerWeapon([]) is { } weapon:
                    // Give and ShowPrize take the weapon from this field, since the slot itself
                    // holds just its item data.
                    offeredWeapon = weapon;
                    slots[i].SetItem(new ItemPatternData(ItemType.Weapon, weapon.WeaponData.Id, 1), RouletteState.Weapon, DropRare.None);
                    slots[i].SetDetails(() => weaponDetailDialog.Show(weapon));
                    break;
                case RouletteState.Item:
                    var (item, rare) = DrawItem();
                    slots[i].SetItem(item, RouletteState.Item, rare);
                    break;
                case RouletteState.Gem300:
                    slots[i].SetItem(RouletteState.Gem300, CommonIconLoader.I.GemIcon, GemAmount300, isCenter: false, DropRare.None);
                    break;
                case RouletteState.Recovery30 or RouletteState.Recovery50:
                    int heal = (int)(recoveryRates[states[i]] * playerObject.MaxHitPoint * playerObject.RecoveryAmountRate);
                    slots[i].SetItem(states[i], recoverySprite, heal, isCenter: true, DropRare.None);
                    break;
                default:
                    // A state without an amount of its own, such as a boon that could not be
                    // drawn, becomes Gold2000. The slot stores this replaced state, so Give finds
                    // its amount.
                    var state = goldAmounts.ContainsKey(states[i]) ? states[i] : RouletteState.Gold2000;
                    slots[i].SetItem(state, CommonIconLoader.I.GoldIcon, goldAmounts[state], isCenter: false, DropRare.None);
                    break;
            }
        }
    }

    /// <summary>
    /// Draws a row in proportion to its rate, then one of its items. With rates 10, 30 and 60 a
    /// draw of 35 leaves 25 after the first row and -5 after the second, which wins. Without any
    /// rows, or if rounding leaves a remainder, a default item is taken.
    /// </summary>
    static (ItemPatternData Item, DropRare Rare) DrawItem()
    {
        var random = RandomGenerator.Global;
        var rows = Hub.StageSettingsDataList.Where(row => row is { FloorKind: FloorKind.LuckGoddess, DropRate: > 0, ItemList.Count: > 0 }).ToList();
        float left = random.Range(0, rows.Sum(row => row.DropRate));
        foreach (var row in rows)
            if ((left -= row.DropRate) <= 0)
                return (row.ItemList[random.Range(0, row.ItemList.Count)], row.DropRare);
        return (defaultItems[random.Range(0, defaultItems.Length)], DropRare.None);
    }

    /// <summary>The prize is decided and saved before the wheel turns: nobody who leaves meanwhile loses it.</summary>
    void Spin()
    {
        // Starting at a random point of the curve is what makes the result random, as the end is
        // fixed.
        rouletteStopWatch = RandomGenerator.Global.Range(rouletteMovement.Keys[0].Time, 0);
        // Cancels the curve's value at the start, so that the wheel sets out from angle 0 wherever
        // the watch begins.
        rouletteAdjustAmount = -rouletteMovement.At(rouletteStopWatch);
        float end = (rouletteMovement.At(EndTime) + rouletteAdjustAmount) * FullTurn;
        // Half a box is added because petal 0 is centred on angle 0. With a full turn of 360 and
        // boxes of 45, an end of 1110 gives 1132.5, then 52.5 after the remainder, and so petal 1.
        int won = (int)((end + OneBoxAngle / 2) % FullTurn / OneBoxAngle);
        Give(NowRouletteItemList[won]);
        // Nobody hears yet where the wheel will stop.
        Director.I.Sound.StopSe3D(SeDefine.GettingWeapon);
        Director.I.Sound.StopSe3D(SeDefine.GettingSpecialSkill);
        rouletteButton.Object.IsActiveSelf = secondOffer.IsActiveSelf = false;
        // Held until Run calls End, after the light has stopped blinking.
        turning.HoldBackKey();
        StartRoutine(Run(won));
    }

    /// <summary>
    /// Hands out the prize and saves the battle within one Commit. Sounds and effects are added to
    /// afterglow instead of being played, because the wheel has not turned yet.
    /// </summary>
    void Give(RouletteItem slot) => DataStore.Commit(() =>
    {
        switch (slot.RouletteState)
        {
            case RouletteState.Skill: specialSkillManager.SetEarnedSkill(slot.SpecialSkillData!); break;
            // If GettingWeapon does not take the weapon, it is remembered as owed; otherwise any
            // earlier debt is cleared.
            case RouletteState.Weapon: OwedWeapon = playerObject.PlayerWeaponManager.GettingWeapon(offeredWeapon!) ? null : offeredWeapon; break;
            case RouletteState.Recovery30 or RouletteState.Recovery50:
                playerObject.Recovery(recoveryRates[slot.RouletteState] * playerObject.MaxHitPoint);
                afterglow += () => Hub.Sound.PlaySe(SeDefine.GettingTreasureChest);
                break;
            case RouletteState.Item: Find(slot.ItemPatternData!.Type, slot.ItemPatternData.Id, slot.ItemPatternData.Quantity); break;
            case RouletteState.Gem300: Find(ItemType.Gem, 0, GemAmount300); break;
            default:
                Find(ItemType.Money, 0, goldAmounts[slot.RouletteState]);
                afterglow += () => Hub.Effect.GetEffect(EffectType.GoldAndExpGettingEffect, playerObject.SeenFeet);
                break;
        }
        Hub.SaveSuspendData();

        // A prize without a rarity is entered as Normal, and as already belonging to the player.
        void Find(ItemType type, int id, int count) =>
            playerObject.AddTreasureData(new TreasureData(slot.DropRare == DropRare.None ? DropRare.Normal : slot.DropRare, type, id, count, isTreasureBox: false, isGetting: true));
    });

    /// <summary>
    /// Plays the turning, the blinking light and the prize in order. It runs on unscaled time, so
    /// it goes on even when game time stands still.
    /// </summary>
    IEnumerator<Wait> Run(int won)
    {
        yield return Wait.NextFrame;
        touchArea.Object.IsActiveSelf = true;
        int petal = 0;
        while (rouletteStopWatch < EndTime)
        {
            float angle = NowAngle;
            Turn(NowRoulette, NowRouletteItemList, angle);
            // The count is not wrapped at a full turn, so it changes at each border between petals
            // and the tick sounds there. With boxes of 45, angle 20 still gives 0 and angle 23
            // gives 1.
            if ((int)((angle + OneBoxAngle / 2) / OneBoxAngle) is var now && now != petal)
            {
                petal = now;
                Hub.Sound.PlaySe(SeDefine.Roulette);
            }
            yield return Wait.NextFrame;
            rouletteStopWatch += Time.UnscaledDelta;
        }
        // The last frame usually overshoots. Setting the watch back to EndTime gives exactly the
        // angle from which Spin chose the winner.
        rouletteStopWatch = EndTime;
        Turn(NowRoulette, NowRouletteItemList, NowAngle);
        // Read after the last Turn, when the petal stands in its final place.
        rouletteLight.Position = NowRouletteItemList[won].Object.Position;
        Hub.Sound.PlaySe(SeDefine.RouletteDecision);
        for (float time = 0; time < BlinkTime; time += Time.UnscaledDelta)
        {
            // On for one interval and off for the next; during the last two intervals it stays on,
            // so the blinking ends with the petal lit.
            rouletteLight.IsActiveSelf = time > BlinkTime - 2 * BlinkInterval || time % (2 * BlinkInterval) <= BlinkInterval;
            yield return Wait.NextFrame;
        }
        // Until now it has also kept taps and keys from the petals.
        touchArea.Object.IsActiveSelf = false;
        turning.End();
        ShowPrize(NowRouletteItemList[won]);
    }

    /// <summary>
    /// Uses the same formula as the end angle in Spin; if one is changed without the other, the
    /// wheel stops on a petal that was not won.
    /// </summary>
    float NowAngle => (rouletteMovement.At(rouletteStopWatch) + rouletteAdjustAmount) * FullTurn;

    /// <summary>What lies on the petals stays upright.</summary>
    static void Turn(SceneObject wheel, List<RouletteItem> slots, float angle)
    {
        wheel.LocalRotation = angle % FullTurn;
        foreach (var slot in slots)
            slot.Object.LocalRotation = -angle % FullTurn;
    }

    /// <summary>
    /// Only displays what Give has already handed out, so nothing may be granted here again.
    /// </summary>
    void ShowPrize(RouletteItem slot)
    {
        string got = Text(LocalizeSheet.Battle, "BattleNPCList", 12);
        var (name, sound) = slot.RouletteState switch
        {
            RouletteState.Skill => (slot.SpecialSkillData!.SkillName, SeDefine.LuckGoddessGetSkill),
            RouletteState.Weapon => ("", SeDefine.LuckGoddessGetWeapon),
            RouletteState.Recovery30 or RouletteState.Recovery50 => (Fill("HelpfulCupidRecoveryText", LocalizeSheet.Battle, -1, slot.Amount), SeDefine.LuckGoddessGetRecovery),
            RouletteState.Gem300 => ($"{Fill("CommonList", LocalizeSheet.Common, 19, slot.Amount)} {got}", SeDefine.GettingGem),
            RouletteState.Item => ($"{NameOf(slot.ItemPatternData!)} {got}", slot.DropRare switch
            {
                DropRare.SuperRare => SeDefine.SupreRareTreasureOpen,
                DropRare.Rare => SeDefine.RareTreasureOpen,
                _ => SeDefine.NormalTreasureOpen,
            }),
            _ => ($"{Fill("CommonList", LocalizeSheet.Common, 18, slot.Amount)} {got}", SeDefine.ManyGold),
        };
        prizeImage.Sprite = slot.Picture;
        prizeDetailText.Text = slot.RouletteState == RouletteState.Skill ? slot.SpecialSkillData!.SkillDetail : "";
        itemGetDialog.SetContent(name);
        itemGetDialog.SetOpenDialogSe(sound);
        itemGetDialog.OpenDialog();
        prizeWeapon.Object.IsActiveSelf = false;
        // It names the weapon, too.
        if (slot.RouletteState == RouletteState.Weapon)
            prizeWeapon.OpenDialog(offeredWeapon!);

        // Within this method the name Fill means this helper, which hides the method that fills
        // the petals.
        static string Fill(string key, LocalizeSheet sheet, int index, float amount) => string.Format(Text(sheet, key, index), Thousands.Write(amount));
    }

    /// <summary>
    /// Gold and gems carry the quantity inside their text, other items get a suffix such as ×3
    /// above one, and weapons or characters without data yield an empty name.
    /// </summary>
    static string NameOf(ItemPatternData item) => item.Type switch
    {
        ItemType.Weapon => Hub.GetWeaponData(item.Id)?.WeaponName ?? "",
        ItemType.Character => Hub.GetCharacterData(item.Id)?.CharacterName ?? "",
        ItemType.Gem => string.Format(CultureInfo.InvariantCulture, Text(LocalizeSheet.Common, "CommonList", 19), Thousands.Write(item.Quantity)),
        ItemType.Money => string.Format(CultureInfo.InvariantCulture, Text(LocalizeSheet.Common, "CommonList", 18), Thousands.Write(item.Quantity)),
        _ => Text(LocalizeSheet.ItemList, "ItemList", item.Id) + (item.Quantity > 1 ? $" ×{item.Quantity}" : ""),
    };

    static string Text(LocalizeSheet sheet, string key, int index) => Localization.GetText(sheet, key, index);

    void OnPrizeSeen()
    {
        rouletteLight.IsActiveSelf = false;
        if (isSecondRoulette)
            OnEndRoulette();
        else
            StartRoutine(ChangeWheels());
    }

    /// <summary>
    /// Slides the second wheel into the middle with input held back, then shows its offer.
    /// </summary>
    IEnumerator<Wait> ChangeWheels()
    {
        turning.HoldCover();
        turning.HoldBackKey();
        for (float time = 0; time < ChangeTime; time += Time.UnscaledDelta)
        {
            float share = time / ChangeTime;
            // Eases in and out: a share of 0.25 becomes about 0.16, while 0.5 stays 0.5.
            MoveWheels(share * share * (3 - 2 * share));
            yield return Wait.NextFrame;
        }
        turning.End();
        // The loop ends without reaching a share of 1, so the wheels are put in their final places
        // here.
        MoveWheels(1);
        bool isFree = DataStore.User.GetAdvertisementSkip();
        secondRouletteDescriptText.Text = isFree
            ? Text(LocalizeSheet.Battle, "LuckGoddess_SecondRoulette", 2)
            : string.Format(CultureInfo.InvariantCulture, Text(LocalizeSheet.Battle, "LuckGoddess_SecondRoulette", -1), SecondRouletteGem);
        secondOffer.IsActiveSelf = true;
        // Whoever may skip advertisements gets the second turn without the gem button, and the
        // text above names no price.
        gemButton.Object.IsActiveSelf = !isFree;
        ShopCloseCallback();
    }

    /// <param name="share">0: the free wheel stands in the middle; 1: the golden one.</param>
    void MoveWheels(float share)
    {
        wheelPlace1.Offset = Vector2.Lerp(roulettePoint[1], roulettePoint[2], share);
        wheelPlace2.Offset = Vector2.Lerp(roulettePoint[0], roulettePoint[1], share);
    }
}
