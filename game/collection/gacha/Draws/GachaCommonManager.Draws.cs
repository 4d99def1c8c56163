namespace Tessaron.Gacha;

using System.Globalization;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;

// The draws. Each banner has its own seeds, so that neither a restart nor anything else in the game changes what comes next.
public sealed partial class GachaCommonManager
{
    /// <summary>Finds from which on the odds begin anew.</summary>
    public const Rarity HighestCharacterRare = Rarity.UltraRare, HighestWeaponRare = Rarity.Legendary;

    /// <summary>Tries to find something else than the last time.</summary>
    const int MostRedraws = 10;

    RandomState randomState;
    int seed;

    /// <summary>Indexes everything that is told by stars.</summary>
    public enum GachaRarity { StarOne, StarTwo, StarThree, StarFour, StarFive }

    static RandomGenerator Random => RandomGenerator.Global;

    /// <summary>What the ticket promises; without one, nothing.</summary>
    Rarity LowestRarity => GetTicketType() is var type and > 0 ? Rarity.Rare + type : Rarity.Normal;

    /// <summary>Leaves what the ticket promises. If that is nothing, the player is told.</summary>
    public bool GachaDataInit(GachaData data, GachaType type)
    {
        data.RemoveBelow(LowestRarity);
        if (data.GetWeights().Any(weight => weight > 0))
            return true;
        Refuse(string.Format(Text("ShopList", 21), GetTypeName(type)));
        return false;
    }

    /// <summary>All finds of one shake, by their ids.</summary>
    public List<string> Draw(GachaShopData banner, GachaMode mode, GachaData data)
    {
        OnChangeGachaSeed(banner, mode);
        var drawn = mode == GachaMode.Single ? [GetItem(data, banner.GachaType)] : DrawMany(data, banner.GachaType, banner.MultiCount);
        EndChangeGachaSeed(banner, mode);
        return drawn;
    }

    /// <summary>Begins where the last draw of this kind ended.</summary>
    public void OnChangeGachaSeed(GachaShopData banner, GachaMode mode)
    {
        randomState = Random.State;
        long end = UtilTime.ToUnixTime(UtilTime.ToDateTime(shopDataGetTiming + banner.RemainingTime).Date);
        seed = DataStore.User.GetGachaSeed(banner.GachaId, end, mode, (GachaTicketType)GetTicketType());
        Random.Seed(seed);
    }

    /// <summary>Remembers where the next draw begins. For everybody else it is as if nothing had been drawn.</summary>
    public void EndChangeGachaSeed(GachaShopData banner, GachaMode mode)
    {
        seed = Random.State.s0;
        DataStore.User.SetGachaSeed(banner.GachaId, mode, seed, (GachaTicketType)GetTicketType());
        Random.State = randomState;
    }

    /// <summary>The player's odds, in percent.</summary>
    public float[] GetGachaRate(GachaData data, GachaType type) => data.GetRates(GetGachaCount(type));

    public string GetItem(GachaData data, GachaType type) => GetItemByRarity(ChooseRarityLevel(data, type), data);

    public GachaRarity ChooseRarityLevel(GachaData data, GachaType type) => (GachaRarity)GachaOdds.ChooseStars(GetGachaRate(data, type), Random);

    public string GetItemByRarity(GachaRarity rarity, GachaData data)
    {
        if (Enum.IsDefined(rarity))
            return Pick(data.GetLists()[(int)rarity]);
        Log.Warning("ガチャデータにミスがある");
        return "";
    }

    /// <summary>The draws since the last great find. All banners for heroes share one counter, all for weapons another.</summary>
    public int GetGachaCount(GachaType type) => type switch
    {
        GachaType.Character => DataStore.User.GetGachaCountCharacter(),
        GachaType.Weapon => DataStore.User.GetGachaCountWeapon(),
        _ => 0,
    };

    /// <summary>After the finds are the player's.</summary>
    public void CountDraws(List<int> ids, GachaType type)
    {
        var (set, highest) = type == GachaType.Weapon
            ? ((Action<int>)DataStore.User.SetGachaCountWeapon, HighestWeaponRare)
            : (DataStore.User.SetGachaCountCharacter, HighestCharacterRare);
        set(ids.Exists(id => GetRarity(id, type) >= highest) ? 0 : GetGachaCount(type) + ids.Count);
    }

    /// <summary>Whether the game knows what was drawn; if not, the player is told.</summary>
    public bool CheckGachaResultData(int id, GachaType type)
    {
        if (IsKnown(id, type))
            return true;
        Refuse(Text("ShopList", 12));
        return false;
    }

    /// <summary>Of something that can be drawn.</summary>
    internal static Rarity GetRarity(int id, GachaType type) =>
        type == GachaType.Weapon ? WeaponBehaviourManager.I.GetWeapon(id).Rarity : CharacterBehaviourManager.I.GetCharaData(id).Rarity;

    /// <summary>0 if it isn't a number.</summary>
    internal static int ParseId(string id) => int.TryParse(id, CultureInfo.InvariantCulture, out int number) ? number : 0;

    static bool IsKnown(int id, GachaType type) => type switch
    {
        GachaType.Weapon => id > 0 && id < WeaponBehaviourManager.StartIdDummy && WeaponBehaviourManager.I.CheckWeaponId(id),
        GachaType.Character => CharacterBehaviourManager.I.CheckCharaId(id),
        _ => false,
    };

    static string Pick(List<string> ids) => ids[Random.Range(0, ids.Count)];

    /// <summary>Nothing comes twice in a row, and the last one may be of the better kind.</summary>
    List<string> DrawMany(GachaData data, GachaType type, int count)
    {
        var drawn = new List<string>(count);
        for (int shot = 0; shot < count; shot++)
        {
            string pick = GetItem(data, type);
            for (int redraw = 0; redraw < MostRedraws && pick == drawn.LastOrDefault(); redraw++)
            {
                pick = GetItem(data, type);
                Log.Info($"ガチャ重複 {pick}");
            }
            drawn.Add(pick);
        }
        var last = data.ExtraIdList?.FindAll(id => !IsBelowTicket(id, type)) ?? [];
        if (last.Count > 0 && drawn.Count > 0)
            drawn[^1] = Pick(last);
        return drawn;
    }

    /// <summary>What nobody knows is found out later, when all finds are looked at.</summary>
    bool IsBelowTicket(string id, GachaType type) =>
        LowestRarity > Rarity.Normal && ParseId(id) is var number && IsKnown(number, type) && GetRarity(number, type) < LowestRarity;
}
