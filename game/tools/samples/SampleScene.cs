namespace Tessaron.Sample;

using Tessaron.Define;
using Tessaron.Util;

/// <summary>What the pages have in common.</summary>
static class SampleScene
{
    public static void Leave() =>
        Director.I.Fade.FadeOut(() => Director.I.Scene.ChangeScene(SceneName.Splash, saveFlag: true), FadeManager.FadeTime, isMark: true);
}
