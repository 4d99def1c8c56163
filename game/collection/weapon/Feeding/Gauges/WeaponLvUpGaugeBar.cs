namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp;

using Tessaron.Data;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

/// <summary>A gauge that runs through all levels that a weapon has gained, and tells of each.</summary>
public sealed class WeaponLvUpGaugeBar : Image
{
    Routine? barCoro;
    Action? endCallBack;
    Action<int>? lvUpCallBack;
    int plusLv, upLv;
    float fillValue;

    /// <param name="userWeapon">As it was before.</param>
    public void StartLvUpAnimation(UserWeaponData userWeapon, int plusExp, int plusLv)
    {
        StopAnimation();
        (this.plusLv, upLv) = (plusLv, 0);
        barCoro = StartRoutine(Run(userWeapon, plusExp));
    }

    /// <summary>Jumps to the end, and tells of it as if the gauge had run there.</summary>
    public void StopAnimation()
    {
        if (barCoro is not { IsRunning: true })
            return;
        barCoro.Stop();
        barCoro = null;
        FillAmount = fillValue;
        if (upLv < plusLv)
            lvUpCallBack?.Invoke(plusLv);
        endCallBack?.Invoke();
    }

    /// <summary>Finds out where the gauge will end.</summary>
    /// <param name="maxExp">The experience of the level that the weapon had.</param>
    /// <param name="allExp">What it has now, counted from that level's beginning.</param>
    /// <param name="targetExp">What of it belongs to that level.</param>
    public void SetEndFillValue(UserWeaponData userWeapon, WeaponData weaponData, float maxExp, float allExp, float targetExp)
    {
        for (int i = 1; i <= plusLv; i++)
        {
            allExp -= maxExp;
            maxExp = ExpOf(weaponData, userWeapon.WeaponLevel + i);
            targetExp = MathF.Min(allExp, maxExp);
        }
        fillValue = userWeapon.WeaponLevel + plusLv == weaponData.MaxLevel ? 1 : Math.Clamp(targetExp / maxExp, 0, 1);
    }

    public void SetEndCallBack(Action? action) => endCallBack = action;

    /// <param name="action">Gets the levels gained so far.</param>
    public void SetLvUpCallBack(Action<int>? action) => lvUpCallBack = action;

    static float ExpOf(WeaponData weaponData, int level) => Define.GetLvUpExp(weaponData.LevelUpBaseExp, weaponData.LvUpExperienceRate, level);

    IEnumerator<Wait> Run(UserWeaponData userWeapon, int plusExp)
    {
        var store = WeaponBehaviourManager.I;
        var weaponData = store.GetWeapon(userWeapon.WeaponId);
        int level = userWeapon.WeaponLevel;
        float from = store.GetNowExp(userWeapon.Experience, level, weaponData), full = ExpOf(weaponData, level);
        float rest = from + plusExp, fullTime = plusLv < 1 ? 0.5f : MathF.Max(1f / plusLv, 0.03f);
        SetEndFillValue(userWeapon, weaponData, full, rest, MathF.Min(rest, full));
        FillAmount = from / full;
        var stretch = new GaugeStretch(from, MathF.Min(rest, full), full, fullTime);
        while (!stretch.IsEnded)
        {
            stretch.Advance();
            yield return Wait.NextFrame;
            FillAmount = stretch.Fill;
            if (stretch.Fill < 1)
                continue;
            yield return Wait.NextFrame;
            lvUpCallBack?.Invoke(++upLv);
            if (level + upLv == weaponData.MaxLevel)
                break;
            rest -= full;
            full = ExpOf(weaponData, level + upLv);
            FillAmount = 0;
            stretch = new(0, MathF.Min(rest, full), full, fullTime);
        }
        barCoro = null;
        FillAmount = fillValue;
        endCallBack?.Invoke();
    }
}
