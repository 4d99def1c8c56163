namespace Tessaron.Define;

/// <summary>The values kept in HalfPriceGachaFile.json.</summary>
public enum UserHalfPriceGachaKind { IsTurnGacha }

public enum GachaType { None = -1, Character, Weapon, All }

public enum GachaMode { None, Single, Multi }

public enum GachaTicketType { Normal, SuperRareGachaTicket, UltraRareGachaTicke, LegendaryGachaTicke }

public static partial class Define
{
    static readonly ConstantTable<UserHalfPriceGachaKind> halfPriceGachaSaveKeys = new(typeof(HalfPriceGachaSaveKey));

    public static string KeyName(UserHalfPriceGachaKind kind) => halfPriceGachaSaveKeys[kind];

    /// <summary>The keys of HalfPriceGachaFile.json. The players' files hold these very texts.</summary>
    public static class HalfPriceGachaSaveKey
    {
        public const string IsTurnGacha = "001_IsTurnGacha";
    }
}
