namespace Tessaron.Server;

using Tessaron.Data;

static class WeaponExtension
{
    /// <summary>Whether players find it by themselves and can raise it: no later form, no filler, no food for others.</summary>
    public static bool IsFound(this WeaponData weapon) =>
        weapon is { EvolutionCount: 0, SeriesId: > 0, MaxLevel: > 1, IsExperienceDedicated: false, IsSalePriceDedicated: false };

    /// <summary>Whether it fills a place for which there is nothing better.</summary>
    public static bool IsTwig(this WeaponData weapon) =>
        weapon is { EvolutionCount: 0, SeriesId: <= 0, MaxLevel: <= 1, IsExperienceDedicated: false, IsSalePriceDedicated: false };
}
