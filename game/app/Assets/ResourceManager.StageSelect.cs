/*
 * Loads, hands out and lets go of the pictures for choosing a stage and for stage events. A stage
 * picture can be handled alone by its name or as a pair of halves, whose names are the file name
 * with "_Front" and "_Back" added. The calls for a pair run the single ones twice, and ForHalves
 * joins their two completions into one.
 */
namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Engine;
using static Tessaron.Define.Define;

public sealed partial class ResourceManager
{
    const string Front = "_Front", Back = "_Back";

    public void RegisterListStageSelect(string fileName, Action? completed) => RegisterList(StageSelectKey(fileName), completed);
    public void LoadStageSelect(string fileName, Action? completed) => LoadData(StageSelectKey(fileName), completed);
    public Sprite? GetStageSelect(string fileName, Vector2 pivot) => GetSprite(StageSelectKey(fileName), pivot);
    public void ReleaseDataStageSelect(string fileName) => resourceLoader.ReleaseData(StageSelectKey(fileName));
    static string StageSelectKey(string fileName) => string.Format(ResourceLoad.StageSelectPath, fileName);

    /// <summary>Both halves of a picture.</summary>
    public void RegisterListStageSelectAll(string fileName, Action? completed) => ForHalves(fileName, completed, RegisterListStageSelect);

    public void LoadStageSelectAll(string fileName, Action? completed) => ForHalves(fileName, completed, LoadStageSelect);

    /// <summary>
    /// "01" looks up "01_Front" and "01_Back". Each half is null on its own if it isn't loaded, so
    /// check both.
    /// </summary>
    public (Sprite? Front, Sprite? Back) GetStageSelectAll(string fileName, Vector2 pivot) =>
        (GetStageSelect(fileName + Front, pivot), GetStageSelect(fileName + Back, pivot));

    public void ReleaseDataStageSelectAll(string fileName)
    {
        ReleaseDataStageSelect(fileName + Front);
        ReleaseDataStageSelect(fileName + Back);
    }

    /// <summary>Completes with the second half.</summary>
    static void ForHalves(string fileName, Action? completed, Action<string, Action?> request)
    {
        // Set to 2 before either request, so that a first half which completes at once leaves 1
        // and doesn't report the pair too early.
        int left = 2;
        request(fileName + Front, Finish);
        request(fileName + Back, Finish);

        void Finish()
        {
            // The halves may arrive in either order. If one of them never completes, neither does
            // the pair.
            if (--left == 0)
                completed?.Invoke();
        }
    }

    public void RegisterListStageEvent(string fileName, Action? completed) => RegisterList(StageEventKey(fileName), completed);
    public void LoadStageEvent(string fileName, Action? completed) => LoadData(StageEventKey(fileName), completed);
    public Sprite? GetStageEvent(string fileName, Vector2 pivot) => GetSprite(StageEventKey(fileName), pivot);
    public void ReleaseDataStageEvent(string fileName) => resourceLoader.ReleaseData(StageEventKey(fileName));
    static string StageEventKey(string fileName) => string.Format(ResourceLoad.StageEventPath, fileName);
}
