namespace Tessaron.Friend;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>Another player as friends, askers and searchers see them. The basket comes when somebody asks for it.</summary>
public sealed class FriendData
{
    readonly List<FriendWeaponData> weaponDataList = [];
    UserData userData = new();
    DeckData? deckData;

    /// <summary>There is room for one: whoever shows this player last.</summary>
    Action? charactorIconCallback;

    public FriendData() { }

    public FriendData(UserData userData, bool isRequest) => SetData(userData, isRequest);

    public string UserId => userData.UserId;
    public string UserName => userData.UserName;
    public int Rank => userData.Rank;

    /// <summary>The seconds since the last login.</summary>
    public int DifferenceLast => userData.DifferenceLast;

    public int CharacterId => userData.CharacterId;
    public bool IsBookMark => userData.IsBookMark;
    public int CombatPoint => userData.CombatPoint;
    public bool IsFriend => userData.IsFriend;
    public string Comment => userData.Comment;
    public PvpClass PvpClass => userData.PvpClass;
    public LocalizeType LocalizeType => userData.LocalizeType;
    public IReadOnlyList<FriendWeaponData> WeaponDataList => weaponDataList;
    public DeckCharacterSlot? Character => deckData?.Character;
    public IReadOnlyList<DeckPotentialBoostSlot> PotentialBoost => deckData?.PotentialBoost ?? [];
    public bool IsDeckData => deckData != null;

    /// <summary>The hero; null for one whom this version of the game doesn't know.</summary>
    public CharacterData? BaseCharacterData { get; private set; }

    /// <summary>Null until it has come.</summary>
    public Sprite? CharacterIcon { get; private set; }

    /// <summary>Whether they wait for an answer.</summary>
    public bool IsRequest { get; private set; }

    /// <summary>Whether they have left the list in which they stood.</summary>
    public bool IsDelete { get; private set; }

    public void SetData(UserData userData, bool isRequest)
    {
        (this.userData, IsRequest) = (userData, isRequest);
        BaseCharacterData = FriendManager.I.CharacterDataList.FirstOrDefault(row => row.Id == userData.CharacterId);
        if (BaseCharacterData?.IconName is not { } name)
            return;
        Director.I.Resource.LoadIconCharacter(name, () =>
        {
            CharacterIcon = Director.I.Resource.GetIconCharacter(name, new(0.5f));
            charactorIconCallback?.Invoke();
        });
    }

    /// <summary>Calls back when the face is there; at once if it is.</summary>
    public void SetCharacterIconCallback(Action action)
    {
        if (CharacterIcon == null)
            charactorIconCallback = action;
        else
            action();
    }

    public void UpdateUserData(Action? callback, Action<int>? errorCallback) => UserRestClient.SearchUser(UserId, found =>
    {
        userData = found;
        callback?.Invoke();
    }, errorCallback);

    public void UpdateDeckData(Action? callback, Action<int>? errorCallback) => DeckRestClient.GetDeckInfo(UserId, deck =>
    {
        SetDeckData(deck);
        callback?.Invoke();
    }, errorCallback);

    internal void SetDeckData(DeckData deck)
    {
        deckData = deck;
        weaponDataList.Clear();
        weaponDataList.AddRange(deck.Weapons.Select(slot => new FriendWeaponData(slot)));
    }

    /// <summary>The server has noted it; its next profile of them says so, too.</summary>
    public void RequestApproval()
    {
        if (IsRequest)
            (IsRequest, userData.IsFriend) = (false, true);
    }

    public void RequestRejection() => IsDelete |= IsRequest;

    public void FriendDelete() => IsDelete = true;
}
