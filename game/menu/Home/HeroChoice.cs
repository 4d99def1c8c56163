namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Lets the player say who climbs.</summary>
public sealed class HeroChoice : Component
{
    const int Fig = 201;

    static readonly int[] heroes = [Define.CharacterStartId, Fig];

    /// <summary>One for each hero, in the same order.</summary>
    [Field] List<CommonButton> buttons;
    [Field] List<SceneObject> figures;

    /// <summary>Hangs on the face of the one who is chosen.</summary>
    [Field] SceneObject mark;

    /// <summary>The player's files are there; nobody can choose before that.</summary>
    public void Begin()
    {
        for (int i = 0; i < heroes.Length; i++)
        {
            int hero = heroes[i];
            buttons[i].SetClick(() => Choose(hero));
        }
        Object.IsActiveSelf = true;
        Show();
    }

    void Show()
    {
        int chosen = Math.Max(0, Array.IndexOf(heroes, DataStore.Character.GetSelectedCharacterId()));
        for (int i = 0; i < heroes.Length; i++)
            figures[i].IsActiveSelf = i == chosen;
        mark.SetParent(buttons[chosen].Object, keepWorldPlace: false);
    }

    void Choose(int hero)
    {
        if (!DataStore.Character.GetCharacterList().Exists(character => character.Id == hero))
            DataStore.Character.SaveCharacter(new() { Id = hero, GetDate = Time.Date.ToUnixTimeSeconds() });
        DataStore.Character.SaveSelectedCharacterId(hero);
        Show();
    }
}
