namespace Tessaron.CreateWeapon;

using System.Globalization;
using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Player;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>
/// Where a developer fills in the test weapon and the number of the foe. "DebugBattle/2 1" begins in world 2 at difficulty 1.
/// It must stand before the others, which tell the battle so.
/// </summary>
public sealed class WeaponTestPage : Component
{
    /// <summary>Where a foe comes, seen from the hero: the first free place.</summary>
    static readonly Vector2[] places = [new(2.5f, 0.5f), new(-2.5f, 0.5f), new(1.2f, 0.5f), new(-1.2f, 0.5f), new(0, 1.5f), default];

    public Inspector inspector;
    public CreateWeapon weapon;
    public GenerateEnemy foe;
    public Button getButton, copyButton, callButton;

    protected override void OnCreated()
    {
        int[] stage = [.. GalleryMenu.FirstPage.Split(' ').Select(word => int.TryParse(word, CultureInfo.InvariantCulture, out int number) ? number : 0)];
        if (stage[0] > 0)
            (foe.worldId, foe.difficultyLevel) = (stage[0], Math.Max(1, stage.ElementAtOrDefault(1)));
        getButton.Clicked = weapon.GetWeapon;
        copyButton.Clicked = weapon.SetClipboard;
        callButton.Clicked = Call;
    }

    protected override void OnStarted() => inspector.Show(
        [new(nameof(foe.enemyId), typeof(int), () => foe.enemyId, next => foe.enemyId = (int)next!), .. InspectedValue.Of(weapon)]);

    void Call()
    {
        if (!foe.CanGenerateEnemy)
            return;
        var hero = Scene.Find<PlayerObject>()!.Center;
        foe.Position = hero + Array.Find(places, place => !BattleUtility.I.Stage.IsTouchingGround(hero + place));
        foe.GenerateEnemyObject();
    }
}
