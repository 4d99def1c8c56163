namespace Tessaron.MainMenu;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The hero who climbs, as the first page shows them. Their face leads to all others.</summary>
public sealed class HomeHero : Component
{
    [Field] CommonButton button;
    [Field] CharacterIcon face;
    [Field] CharaSkeletonGraphicView figure;

    /// <summary>The store of heroes must be there.</summary>
    public void Show()
    {
        Object.IsActiveSelf = true;
        var hero = CharacterBehaviourManager.I.GetCharaData(DataStore.Character.GetSelectedCharacterId());
        face.SetSpriteByPath(hero.IconName);
        figure.SetSkeleton(hero.ModelName, hero.AdjustScale, hero.AdjustMix);
        button.SetClick(GoToHeroes);
    }

    static void GoToHeroes() => Director.I.Fade.FadeOut(() =>
    {
        Director.I.TempData.Add(TempKey.ToCharaSelect, (SceneName.MainMenu, (int)MainMenuManager.PageIndex.Home));
        Director.I.Scene.ChangeScene(SceneName.CharacterSelect, true);
    }, FadeManager.FadeTime, true);
}
