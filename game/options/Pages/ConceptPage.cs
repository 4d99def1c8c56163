/*
 * Fades the settings out, then shows the text and fades in again. The content stays hidden until
 * Show runs in the dark, and the back key is taken only there, so the page can't be closed halfway
 * through its opening.
 */
namespace Tessaron.Option;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Tells in a few sentences what the game is about.</summary>
public sealed class ConceptPage() : MusicPage(BgmDefine.Concept, isLoop: true)
{
    [Field] SceneObject viewObj, titleJP;

    protected override void OnCreated()
    {
        base.OnCreated();
        titleJP.IsActiveSelf = DataStore.User.GetLocalize() == LocalizeType.Japanese;
        viewObj.IsActiveSelf = false;
        Director.I.Fade.FadeOut(Show, FadeManager.FadeTime, isMark: true);
        StartMusic();
    }

    void Show()
    {
        TakeBackKey();
        viewObj.IsActiveSelf = true;
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
    }
}
