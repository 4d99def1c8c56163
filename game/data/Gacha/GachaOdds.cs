namespace Tessaron.Data.Network;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>How likely each number of stars is. Screens, draws and the page that explains a gacha all ask here.</summary>
public static class GachaOdds
{
    /// <summary>So many draws in a row without a find of the highest rarity make it likelier by <see cref="UpdateRate"/> percent.</summary>
    public const int UpdateNum = 5;

    public const float UpdateRate = 0.5f;

    /// <summary>After so many draws without one the next find is sure to be one.</summary>
    public const int UpdateNumMax = 100;

    /// <summary>What can be drawn, from one star to five.</summary>
    public static List<string>[] GetLists(this GachaData data) =>
        data.IdList is { } ids ? [ids.StarOneList, ids.StarTwoList, ids.StarThreeList, ids.StarFourList, ids.StarFiveList] : [[], [], [], [], []];

    /// <summary>The shares from one star to five. Where nothing is, nothing can be drawn, whatever was written.</summary>
    public static int[] GetWeights(this GachaData data)
    {
        var shares = data.Probability ?? new();
        int[] weights = [shares.StarOneProbability, shares.StarTwoProbability, shares.StarThreeProbability, shares.StarFourProbability, shares.StarFiveProbability];
        return [.. weights.Zip(data.GetLists(), (weight, ids) => ids.Count > 0 ? Math.Max(0, weight) : 0)];
    }

    /// <summary>Leaves only what a sure ticket promises.</summary>
    public static void RemoveBelow(this GachaData data, Rarity lowest)
    {
        var shares = data.Probability ??= new();
        if (lowest > Rarity.Normal)
            shares.StarOneProbability = 0;
        if (lowest > Rarity.Rare)
            shares.StarTwoProbability = 0;
        if (lowest > Rarity.SuperRare)
            shares.StarThreeProbability = 0;
        if (lowest > Rarity.UltraRare)
            shares.StarFourProbability = 0;
    }

    /// <summary>In percent, from one star to five.</summary>
    /// <param name="count">The draws since the last find of the highest rarity.</param>
    public static float[] GetRates(this GachaData data, int count)
    {
        int[] weights = data.GetWeights();
        int sum = weights.Sum();
        if (sum < 1)
            return new float[weights.Length];
        float[] rates = [.. weights.Select(weight => weight * 100f / sum)];
        if (weights[Rarity.UltraRare - Rarity.Normal] > 0)
            Favour(rates, Array.FindLastIndex(rates, rate => rate > 0), count);
        return rates;
    }

    /// <summary>Draws a number of stars, 0 for one of them. Takes one number from the stream.</summary>
    /// <param name="rates">As <see cref="GetRates"/> gives them.</param>
    public static int ChooseStars(float[] rates, RandomGenerator random)
    {
        float place = random.Range(0, rates.Aggregate((sum, rate) => sum + rate)), reached = 0;
        for (int star = 0; star < rates.Length - 1; star++)
        {
            reached += rates[star];
            if (reached > 0 && place <= reached)
                return star;
        }
        return rates.Length - 1;
    }

    /// <summary>What the highest rarity gains, the others lose in equal parts.</summary>
    static void Favour(float[] rates, int highest, int count)
    {
        float gain = UpdateRate * (count / UpdateNum);
        rates[highest] += gain;
        while (gain > 0)
        {
            int givers = rates.Take(highest).Count(rate => rate > 0);
            if (givers == 0 || count >= UpdateNumMax)
            {
                Array.Clear(rates);
                rates[highest] = 100;
                return;
            }
            float share = gain / givers;
            gain = 0;
            for (int i = 0; i < highest; i++)
                if (rates[i] > 0)
                {
                    gain += Math.Max(0, share - rates[i]);
                    rates[i] = Math.Max(0, rates[i] - share);
                }
        }
    }
}
