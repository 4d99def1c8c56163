namespace Tessaron.Battle;

using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What all kinds of battles begin with: the hub, and the deck that fights.</summary>
[ExecutionOrder(BeforeAll)]
public abstract class BaseBattleManager : Component
{
    /// <summary>Whoever takes part finds a hub that is ready.</summary>
    const int BeforeAll = -1000;

    public CameraMove cameraMove;

    [Derived] public PlayerWeaponDeckManager PlayerWeaponDeckManager { get; set; } = new();

    /// <summary>Whether everybody may fight now; given to all who must know.</summary>
    public Reference<bool> IsPlayBattleFunc { get; } = new();

    public CameraMove CameraMove => cameraMove;

    public virtual bool IsPlayBattle => true;

    public abstract void Initialize();

    /// <summary>Fights with one of the player's decks. What the player no longer owns stays away.</summary>
    public virtual void SetDeckData(int index)
    {
        var owned = DataStore.Weapon.GetAllList().OrderBy(weapon => weapon.Index).ToList();
        var places = DataStore.Weapon.GetDeck(index)?.IndexList ?? [];
        PlayerWeaponDeckManager.Set(places.Where(place => place >= 0 && place < owned.Count).Select(place => owned[place]));
    }

    /// <summary>The player went away.</summary>
    public virtual void ApplicationPause() { }

    protected override void OnStarted()
    {
        IsPlayBattleFunc.SetReference(() => IsPlayBattle);
        BattleUtility.I.Initialize();
        Initialize();
        GameLoop.Host.StaysAwake = true;
    }

    /// <summary>What shimmers goes on while the battle stands still. One that runs on while the player is away pauses, whatever had kept it from that.</summary>
    protected override void OnFrame()
    {
        if (BattleUtility.I.Time.IsStop)
            Define.ShaderTimeUpdate();
        else if (!Input.HasFocus)
            ApplicationPause();
    }

    protected override void OnFocus(bool focused)
    {
        if (!focused)
            ApplicationPause();
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            ApplicationPause();
    }

    protected override void OnDestroyed()
    {
        IsPlayBattleFunc.ClearReference();
        GameLoop.Host.StaysAwake = false;
    }
}
