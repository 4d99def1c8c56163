namespace Tessaron.Character;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A hero says something in passing.</summary>
public sealed class HeroSpeech : Component
{
    const string SayAnimation = "Say";

    [Field] Animator animator;
    [Field] Label text;

    /// <param name="key">On which occasion, as "HeroLevelUp".</param>
    public void Say(string key, int heroId)
    {
        text.Text = Localization.GetText(LocalizeSheet.Define, key, heroId);
        Object.IsActiveSelf = true;
        animator.Play(SayAnimation);
    }
}
