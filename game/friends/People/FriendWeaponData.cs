namespace Tessaron.Friend;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A weapon of somebody else's basket.</summary>
public sealed class FriendWeaponData
{
    readonly DeckWeaponSlot deckWeaponSlot;
    Action? weaponIconCallback;

    public FriendWeaponData(DeckWeaponSlot deckWeaponSlot)
    {
        this.deckWeaponSlot = deckWeaponSlot;
        BaseWeaponData = FriendManager.I.WeaponDataList.FirstOrDefault(row => row.Id == deckWeaponSlot.WeaponId);
        if (BaseWeaponData?.IconName is not { } name)
            return;
        Director.I.Resource.LoadIconWeapon(name, () =>
        {
            WeaponIcon = Director.I.Resource.GetIconWeapon(name, new(0.5f));
            weaponIconCallback?.Invoke();
        });
    }

    /// <summary>Null for a weapon that this version of the game doesn't know; so are its kind, rarity and attribute.</summary>
    public WeaponData? BaseWeaponData { get; }

    /// <summary>Null until it has come.</summary>
    public Sprite? WeaponIcon { get; private set; }

    public int WeaponId => deckWeaponSlot.WeaponId;
    public int WeaponLevel => deckWeaponSlot.WeaponLevel;
    public int LimitBreak => deckWeaponSlot.LimitBreak;
    public WeaponType? WeaponType => BaseWeaponData?.WeaponType;
    public Rarity? Rare => BaseWeaponData?.Rarity;
    public Attribute? Attribute => BaseWeaponData?.Attribute;

    /// <inheritdoc cref="FriendData.SetCharacterIconCallback"/>
    public void SetWeaponIconCallback(Action action)
    {
        if (WeaponIcon == null)
            weaponIconCallback = action;
        else
            action();
    }
}
