namespace Tessaron.Data;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    // The gachas' seeds are saved, so that nobody gets better goods by starting again.
    public static partial class User
    {
        public static int GetGachaCountCharacter() => values.Get(UserDataKind.GachaCountCharacter, 0);
        public static void SetGachaCountCharacter(int count) => values.Set(UserDataKind.GachaCountCharacter, count);

        public static int GetGachaCountWeapon() => values.Get(UserDataKind.GachaCountWeapon, 0);
        public static void SetGachaCountWeapon(int count) => values.Set(UserDataKind.GachaCountWeapon, count);

        /// <summary>Makes and saves one if there is none.</summary>
        /// <param name="endTime">When the gacha closes.</param>
        public static int GetGachaSeed(string gachaId, long endTime, GachaMode mode, GachaTicketType ticketRarity)
        {
            if (Find(GetGachaSeedList(), gachaId, mode, ticketRarity) is { } known)
                return known.Seed;
            int seed = CreateGachaSeed(gachaId, endTime, mode, ticketRarity);
            SetGachaSeed(gachaId, mode, seed, ticketRarity);
            return seed;
        }

        public static void SetGachaSeed(string gachaId, GachaMode mode, int seed, GachaTicketType ticketRarity)
        {
            var seeds = GetGachaSeedList();
            if (Find(seeds, gachaId, mode, ticketRarity) is { } known)
                known.Seed = seed;
            else
                seeds.Add(new() { Id = gachaId, Mode = mode, Seed = seed, TicketRarity = ticketRarity });
            values.SetList(UserDataKind.GachaSeed, seeds);
        }

        /// <summary>Forgets the seeds of all other gachas.</summary>
        public static void DeleteGachaSeedByAvailabilityId(string[] ids)
        {
            var seeds = GetGachaSeedList();
            if (seeds.RemoveAll(seed => !ids.Contains(seed.Id)) > 0)
                values.SetList(UserDataKind.GachaSeed, seeds);
        }

        /// <summary>Makes and saves one if there is none.</summary>
        public static int GetMedalGachaSeed(int count)
        {
            if (GetMedalGachaSeedList().Find(seed => seed.Count == count) is { } known)
                return known.Seed;
            int seed = RandomGenerator.Global.Range(int.MinValue, int.MaxValue);
            SetMedalGachaSeed(count, seed);
            return seed;
        }

        public static void SetMedalGachaSeed(int count, int seed)
        {
            var seeds = GetMedalGachaSeedList();
            if (seeds.Find(known => known.Count == count) is { } known)
                known.Seed = seed;
            else
                seeds.Add(new() { Count = count, Seed = seed });
            values.SetList(UserDataKind.MedalGachaSeed, seeds);
        }

        /// <summary>Equal for equal players and gachas, so that it can be checked.</summary>
        static int CreateGachaSeed(string gachaId, long endTime, GachaMode mode, GachaTicketType ticketRarity) =>
            unchecked((int)Number(GetId()) + (int)Number(gachaId) + (int)endTime + (int)ticketRarity + (mode == GachaMode.Single ? 0 : 1));

        static long Number(string text) => long.TryParse(text, CultureInfo.InvariantCulture, out long number) ? number : 0;

        static List<UserGachaSeedData> GetGachaSeedList() => values.GetList<UserGachaSeedData>(UserDataKind.GachaSeed);

        static List<UserMedalGachaSeedData> GetMedalGachaSeedList() => values.GetList<UserMedalGachaSeedData>(UserDataKind.MedalGachaSeed);

        static UserGachaSeedData? Find(List<UserGachaSeedData> seeds, string gachaId, GachaMode mode, GachaTicketType ticketRarity) =>
            seeds.Find(seed => seed.Id == gachaId && seed.Mode == mode && seed.TicketRarity == ticketRarity);
    }
}

/// <summary>From which the next draw of a gacha comes, so that a restart changes nothing.</summary>
public sealed class UserGachaSeedData
{
    [JsonKey("a")] public string Id = "";
    [JsonKey("b")] public GachaMode Mode;
    [JsonKey("c")] public int Seed;
    [JsonKey("d")] public GachaTicketType TicketRarity;
}

/// <summary>From which the next draw of the medal gacha comes.</summary>
public sealed class UserMedalGachaSeedData
{
    /// <summary>How many are drawn at once.</summary>
    [JsonKey("a")] public int Count;

    [JsonKey("b")] public int Seed;
}
