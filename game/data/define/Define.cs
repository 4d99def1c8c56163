namespace Tessaron.Define;

using System.Numerics;
using Tessaron.Engine;

/// <summary>The fixed numbers, names and formulas of the game.</summary>
public static partial class Define
{
    public const string AppVersion = "2.2.1";

    public const long MaxGold = 9_999_999_999;
    public const long MaxGem = 999_999;
    public const int MaxItem = 9_999;
    public const int MaxWeapon = 1_800;

    /// <summary>So many watched videos fill the gauge of their bonus.</summary>
    public const int MaxVideoReward = 5;

    /// <summary>The character that every player begins with.</summary>
    public const int CharacterStartId = 101;

    public const int CharacterMagicSkillsMaxCount = 10;
    public const int CharacterTechnicalAttacksMaxCount = 3;

    /// <summary>The stamina that a player spends to earn one medal.</summary>
    public const int PointChangeConditions = 5;

    /// <summary>The event whose stage is the very first battle.</summary>
    public const int TutorialEventId = 9100;

    public static readonly Vector2 CanvasSize = new(1136, 640);

    /// <summary>The chores, which missions count.</summary>
    public static readonly IReadOnlyList<int> EventWeeklyQuestIdList = [1, 2, 3, 4, 5, 6, 7];

    /// <summary>"2.2.1" gives 20201, so that versions can be compared.</summary>
    /// <exception cref="FormatException">The text isn't made of at least three numbers.</exception>
    public static int CalcVersion(string version)
    {
        string[] parts = version.Split('.');
        if (parts.Length < 3)
            throw new FormatException($"\"{version}\" is no version.");
        return Part(0) * 10_000 + Part(1) * 100 + Part(2);

        int Part(int place) => int.Parse(parts[place], System.Globalization.CultureInfo.InvariantCulture);
    }

    /// <summary>The usable width of the screen, measured in canvases.</summary>
    public static float GetCanvasScaleX() => GameLoop.Host.SafeArea.Width / CanvasSize.X;

    /// <summary>The usable height of the screen, measured in canvases.</summary>
    public static float GetCanvasScaleY() => GameLoop.Host.SafeArea.Height / CanvasSize.Y;

    /// <summary>Keeps effects moving while the battle stands still; called once a frame.</summary>
    public static void ShaderTimeUpdate() => ShaderValues.UnscaleTime = (float)Time.UnscaledNow;

    /// <summary>2.5 gives 3 and −2.5 gives −3.</summary>
    public static int Round(float value) => Rounding.HalfAwayFromZero(value);

    public static float Round(float value, int digits) => Rounding.HalfAwayFromZero(value, digits);
}
