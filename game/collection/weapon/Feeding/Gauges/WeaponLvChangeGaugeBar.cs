/*
 * Moves the bar through one GaugeStretch after another, one for each level, while the text counts
 * the levels. StartLvUpAnimation ends a run that is still going, stores the new one in the fields
 * and starts Run; LvUp, LvDown and ShowNotEnough read those same fields, so they need an earlier
 * start. SetBar and ResetBar also stop the run, then draw without motion.
 */
namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>
/// The experience that a weapon would have. Whenever its food changes, the gauge runs on from where it was, up or down through
/// as many levels as it takes.
/// </summary>
public sealed class WeaponLvChangeGaugeBar : Component
{
    /// <summary>The second one is what the weapon has already, seen at its own level.</summary>
    [Field] Image bar, targetExpImage;

    [Field] BlinkText lvText;

    /// <summary>What is missing to the next level; nothing at the highest one.</summary>
    [Field] Label notEnoughExpText;
    [Field] SceneObject notEnoughExpObj;

    Routine? barCoro;
    UserWeaponData userWeapon;
    WeaponData weaponData;
    int weaponLv, weaponAllExp, plusLv, plusExp;
    float notEnoughExp;

    bool IsToMaxLevel => weaponLv + plusLv == weaponData.MaxLevel;

    /// <param name="weaponLv">Where the gauge stands now.</param>
    /// <param name="weaponAllExp">All experience there.</param>
    /// <param name="plusLv">How far it runs; below 0 down.</param>
    /// <param name="notEnoughExp">What will be missing to the next level.</param>
    public void StartLvUpAnimation(
        UserWeaponData userWeapon, WeaponData weaponData, int weaponLv, int weaponAllExp, int plusLv, int plusExp, float notEnoughExp)
    {
        // Must come before the fields change: ending the old run still reads its level and its way
        // to show where it would have ended.
        StopAnimation();
        (this.userWeapon, this.weaponData) = (userWeapon, weaponData);
        (this.weaponLv, this.weaponAllExp, this.plusLv, this.plusExp) = (weaponLv, weaponAllExp, plusLv, plusExp);
        this.notEnoughExp = MathF.Max(0, notEnoughExp);
        barCoro = StartRoutine(Run());
    }

    /// <summary>The bar stays where it is: whoever stops it draws it anew.</summary>
    public void StopAnimation()
    {
        // A run that has ended, or was never started, has nothing to catch up on, and before the
        // first start there is no weapon data to read.
        if (barCoro is not { IsRunning: true })
            return;
        barCoro.Stop();
        barCoro = null;
        if (plusLv < 1)
            LvDown(plusLv);
        else
            LvUp(plusLv, false);
        ShowNotEnough();
    }

    public void ResetBar()
    {
        // Stopping may fill both images, so they are emptied only afterwards.
        StopAnimation();
        bar.FillAmount = targetExpImage.FillAmount = 0;
    }

    /// <summary>Shows the weapon as it is.</summary>
    public void SetBar(UserWeaponData userWeapon, float startExp, float MaxExp)
    {
        StopAnimation();
        bar.FillAmount = targetExpImage.FillAmount = Math.Clamp(startExp / MaxExp, 0, 1);
        lvText.ResetAnimation(ToText(userWeapon.WeaponLevel));
        notEnoughExpText.Text = ToText(MaxExp - startExp);
        notEnoughExpObj.IsActiveSelf = startExp < MaxExp;
    }

    public void LvUp(int addLv, bool isSe)
    {
        int level = weaponLv + addLv;
        // Above its own level the weapon has nothing yet, so the second image is emptied. At the
        // highest level it is left as it is.
        if (level != weaponData.MaxLevel)
            targetExpImage.FillAmount = 0;
        lvText.PlayBlink(ToText(level));
        if (!isSe)
            return;
        Director.I.Sound.StopSe(SeDefine.WeaponLevelUp);
        Director.I.Sound.PlaySe(SeDefine.WeaponLevelUp);
    }

    public void LvDown(int addLv)
    {
        int level = weaponLv + addLv;
        // Any other level is still a gain and blinks. At the weapon's own level the text rests,
        // and the second image shows again what the weapon has already.
        if (level != userWeapon.WeaponLevel)
        {
            lvText.PlayBlink(ToText(level));
            return;
        }
        targetExpImage.FillAmount = Math.Clamp(ExpWithin(userWeapon.Experience, level) / ExpOf(level), 0, 1);
        lvText.ResetAnimation(ToText(level));
    }

    static string ToText(float value) => Thousands.Write(value);

    float ExpOf(int level) => Define.GetLvUpExp(weaponData.LevelUpBaseExp, weaponData.LvUpExperienceRate, level);

    float ExpWithin(int exp, int level) => WeaponBehaviourManager.I.GetNowExp(exp, level, weaponData);

    IEnumerator<Wait> Run()
    {
        int addLv = 0;
        float full = ExpOf(weaponLv), from = ExpWithin(weaponAllExp, weaponLv);
        // Going down from the highest level, the gauge starts as the full gauge of the level
        // below: from 50 it shows 49 at once, and that counts as the first level lost.
        if (weaponLv == weaponData.MaxLevel && plusExp < 0)
        {
            addLv = -1;
            full = from = ExpOf(weaponLv - 1);
            LvDown(addLv);
        }
        // The more levels, the faster each: 4 levels get 0.25 for a whole one, and from 15 on 0.07
        // is the least. Going down, rest may be below 0; the stretch then aims past the empty end,
        // and the loop catches it there.
        float rest = from + plusExp, fullTime = plusLv == 0 ? 0.5f : MathF.Max(1f / Math.Abs(plusLv), 0.07f);
        bar.FillAmount = from / full;
        var stretch = new GaugeStretch(from, MathF.Min(rest, full), full, fullTime);
        while (!stretch.IsEnded)
        {
            stretch.Advance();
            yield return Wait.NextFrame;
            bar.FillAmount = stretch.Fill;
            // With 30 of 100 and 150 more, rest is 180: the first stretch runs from 30 to 100, the
            // next from 0 to 80 of the following level. If nothing is left over, the next stretch
            // takes no time and the loop ends. The extra frame lets the full bar be seen before it
            // empties.
            if (plusLv > 0 && stretch.Fill >= 1)
            {
                yield return Wait.NextFrame;
                LvUp(++addLv, true);
                if (weaponLv + addLv == weaponData.MaxLevel)
                    break;
                rest -= full;
                full = ExpOf(weaponLv + addLv);
                bar.FillAmount = 0;
                stretch = new(0, MathF.Min(rest, full), full, fullTime);
            }
            else if (plusLv < 0 && stretch.Fill <= 0)
            {
                // Stops at the last level of the way down, and in no case goes below the weapon's
                // own level.
                if (addLv <= plusLv || weaponLv + addLv == userWeapon.WeaponLevel)
                    break;
                yield return Wait.NextFrame;
                LvDown(--addLv);
                full = ExpOf(weaponLv + addLv);
                bar.FillAmount = 1;
                stretch = new(full, ExpWithin(weaponAllExp + plusExp, weaponLv + addLv), full, fullTime);
            }
        }
        barCoro = null;
        // The last frame may have overshot, so the exact end is set here. ShowNotEnough has to
        // follow, as it fills the bar at the highest level.
        bar.FillAmount = stretch.EndFill;
        ShowNotEnough();
    }

    void ShowNotEnough()
    {
        notEnoughExpText.Text = ToText(notEnoughExp);
        notEnoughExpObj.IsActiveSelf = !IsToMaxLevel;
        if (IsToMaxLevel)
            bar.FillAmount = 1;
    }
}
