/*
 * Shows an icon for each level in the character's list, five to a row, and closes the gaps as
 * levels are reached. SetSpecialSkillLevelIcons makes the icons and places them at once, while
 * SpecialSkillLevelIconMove slides the visible ones over time. Both get their targets from
 * GetSpecialSkillLevelIconPosition, which reads Level, so Level must be up to date before either
 * runs. The icon list needs its first entry from the start, as copies and measures are taken from
 * it.
 */
namespace Tessaron.Battle.Player;

using System.Numerics;
using Tessaron.Engine;

// The levels to come at which skills are offered, the next one first.
public partial class PlayerLevelManager
{
    const int SpecialSkillLevelIconWidthCount = 5;
    const float SpecialSkillLevelIconMoveTime = 0.5f;

    static readonly Vector2 specialSkillLevelSpace = new(27, 28);

    readonly List<Routine> specialSkillLevelIconRoutines = [];

    [Field] CanvasRect specialSkillLevelIconParent;

    /// <summary>The first one is the pattern for all others.</summary>
    [Field] List<SpecialSkillLevelIcon> specialSkillLevelIconList = [];

    IReadOnlyList<int> SpecialSkillLevelList => playerObject?.CharacterData.SpecialSkillLvList ?? [];

    /// <summary>Those that were reached go out at the left.</summary>
    public Vector2 GetSpecialSkillLevelIconPosition(int level)
    {
        var pattern = specialSkillLevelIconList[0].rectTransform;
        float half = pattern.Size.X * pattern.Object.LocalScale.X / 2;
        if (Level >= level)
            return new(-half, 0);
        // Only levels still ahead count: at Level 4 with 5, 10, 15, 20, 25, 30 and 35 listed, 35
        // has six before it, hence row 1, column 1.
        int before = SpecialSkillLevelList.Count(other => Level < other && other < level);
        var (row, column) = Math.DivRem(before, SpecialSkillLevelIconWidthCount);
        return new(half + specialSkillLevelSpace.X * column, specialSkillLevelSpace.Y * row);
    }

    public void SpecialSkillLevelIconMove()
    {
        // Two routines on one icon would pull it to different targets. A stopped one loses
        // nothing, since Move starts from the present offset and alpha.
        foreach (var move in specialSkillLevelIconRoutines)
            move.Stop();
        specialSkillLevelIconRoutines.Clear();
        foreach (var icon in specialSkillLevelIconList)
            if (icon.Object.IsActive)
                specialSkillLevelIconRoutines.Add(StartRoutine(Move(icon)));
    }

    void SetSpecialSkillLevelIcons()
    {
        // Icons are only ever added; surplus ones are hidden when placed.
        while (specialSkillLevelIconList.Count < SpecialSkillLevelList.Count)
            specialSkillLevelIconList.Add(specialSkillLevelIconList[0].Object.Copy(specialSkillLevelIconParent.Object).Get<SpecialSkillLevelIcon>()!);
        for (int i = 0; i < SpecialSkillLevelList.Count; i++)
            specialSkillLevelIconList[i].SetLevel(SpecialSkillLevelList[i]);
        PlaceSpecialSkillLevelIcons();
    }

    void PlaceSpecialSkillLevelIcons()
    {
        for (int i = 0; i < specialSkillLevelIconList.Count; i++)
        {
            var icon = specialSkillLevelIconList[i];
            icon.Object.IsActiveSelf = i < SpecialSkillLevelList.Count && icon.Level > Level;
            icon.rectTransform.Offset = GetSpecialSkillLevelIconPosition(icon.Level);
        }
    }

    IEnumerator<Wait> Move(SpecialSkillLevelIcon icon)
    {
        bool isToCome = icon.Level > Level;
        var (target, endAlpha) = (GetSpecialSkillLevelIconPosition(icon.Level), isToCome ? 1 : 0);
        var (start, startAlpha) = (icon.rectTransform.Offset, icon.canvasGroup.Alpha);
        for (float timer = 0; timer < SpecialSkillLevelIconMoveTime; timer += BattleUtility.I.Time.DeltaTime)
        {
            float share = timer / SpecialSkillLevelIconMoveTime;
            icon.rectTransform.Offset = Vector2.Lerp(start, target, share);
            icon.canvasGroup.Alpha = startAlpha + (endAlpha - startAlpha) * share;
            yield return Wait.NextFrame;
        }
        (icon.rectTransform.Offset, icon.canvasGroup.Alpha) = (target, endAlpha);
        // Switched off only after fading out, so later moves skip it.
        icon.Object.IsActiveSelf = isToCome;
    }
}
