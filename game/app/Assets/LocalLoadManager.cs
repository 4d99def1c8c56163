namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Loads what comes with the program.</summary>
public sealed class LocalLoadManager : Component
{
    /// <param name="completed">Gets the asset in a later frame, or null if there is none.</param>
    public void LoadAsync(string loadFilePath, Action<object?>? completed) => StartRoutine(LoadResources(loadFilePath, completed));

    static IEnumerator<Wait> LoadResources(string loadFilePath, Action<object?>? completed)
    {
        var loading = Assets.Load(loadFilePath);
        yield return Wait.For(loading);
        if (loading.Result == null)
            Log.Warning($"読み込み失敗 : {loadFilePath}");
        completed?.Invoke(loading.Result);
    }
}
