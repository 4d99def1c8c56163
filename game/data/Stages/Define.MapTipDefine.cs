namespace Tessaron.Define;

using System.Numerics;

public static partial class Define
{
    /// <summary>
    /// The solid parts of map chips that aren't solid all over. A key has five digits: three for the set of chips, two for the
    /// chip in it. Points are pixels from the lower left corner of the chip's 64 × 64.
    /// </summary>
    public static class MapTipDefine
    {
        /// <summary>Slopes, sloping ceilings and boughs.</summary>
        public static readonly IReadOnlyDictionary<string, Vector2[]> ChangeNormalPoints;

        /// <summary>What carries somebody when the chip is a platform: the uppermost pixels of its surface.</summary>
        public static readonly IReadOnlyDictionary<string, Vector2[]> ChangePlatformPoints;

        const string Ground = "L-RI----lr=_", Steep = "/e\\fgh", Gentle = "iabcdjkm";

        /// <summary>The first nine sets come again with other pictures.</summary>
        static readonly int[] repetitions = [0, 17, 26, 35, 44];

        static MapTipDefine()
        {
            var chips = new ChipOutlines();
            foreach (int start in repetitions)
            {
                chips.AddLedges(start + 1, "L-RI=_");
                foreach (int set in (int[])[2, 3, 4, 7])
                    chips.AddLedges(start + set, Ground);
                chips.AddSlopes(start + 5, Steep);
                chips.AddSlopes(start + 6, Gentle);
                chips.AddCeilings(start + 8, " hgfe\\/");
                chips.AddCeilings(start + 9, Gentle);
            }
            foreach (int set in (int[])[10, 17])
                chips.AddLedges(set, "L-RI-----lr=");
            foreach (var (set, below) in ((int, int)[])[(11, 29), (13, 12), (15, 20)])
            {
                chips.AddBough(set, below, isFalling: false);
                chips.AddBough(set + 1, below, isFalling: true);
            }
            (ChangeNormalPoints, ChangePlatformPoints) = (chips.Solid, chips.Platforms);
        }
    }
}
