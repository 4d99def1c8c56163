namespace Tessaron.Battle.Item;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Define;

/// <summary>What lies or flies about on a floor and gives the hero something.</summary>
public abstract class ItemObject : BaseReuseObject
{
    /// <summary>It is used up.</summary>
    public event Action<ItemObject>? DestroyCallback;

    public virtual bool IsActive => Object.IsActive;
    public virtual Vector2 Center => Position;

    /// <summary>To what kind of the pool it goes back.</summary>
    internal PoolKey PoolKey { get; set; }

    public override void ContentClear() => DestroyCallback = null;

    public virtual void Initialize() { }

    /// <summary>Gives the hero what it is worth.</summary>
    public abstract void ReflectOnPlayer(PlayerObject playerObject);

    public virtual void ObjectFixedUpdate() { }

    public new void Destroy() => DestroyCallback?.Invoke(this);

    /// <summary>Of all items only the meal of matches works at once.</summary>
    public void ReflectOnPlayerByItemKind(PlayerObject playerObject, ItemKind itemKind)
    {
        if (itemKind != ItemKind.PvpOverSlightRecovery)
            return;
        BattleUtility.I.Sound.PlaySe3D(SeDefine.GettingTreasureChest, Object);
        float share = (BattleUtility.I.GetItemData(itemKind)?.BuffValue ?? 0) / 100;
        playerObject.OverRecovery(playerObject.MaxHitPoint * share, this);
    }

    protected override void OnDestroyed() => ContentClear();
}
