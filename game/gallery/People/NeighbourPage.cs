/*
 * Collects the first user of each class's ranking and shows them in one list. After the login, Ask
 * requests one class at a time, and each answer starts the next request, so the neighbours stay in
 * class order. The list is filled only when the classes have run out, because its length has to be
 * known then.
 */
namespace Tessaron.Gallery;

using R3;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Weapon;

/// <summary>The strongest neighbour of each class with hero, basket and power, as opponents see them.</summary>
public sealed class NeighbourPage : Component
{
    public RecyclingList List;

    readonly List<PvpOtherUserData> neighbours = [];

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        WeaponBehaviourManager.I.SetWeaponData();
        if (DataStore.User.GetId() != "")
            AppRestClient.Login(() => Ask(PvpClass.Beginner), null);
        else
            // An account that nobody keeps.
            UserRestClient.CreateUser("", account => RestClient.AppApi.Login(new(account.Id, account.Password, 1, 0)).Subscribe(_ => Ask(PvpClass.Beginner)), null);
    }

    /// <summary>
    /// An undefined value ends the chain, so the classes must follow each other without a gap from
    /// Beginner on; a gap would hide those after it.
    /// </summary>
    void Ask(PvpClass pvpClass)
    {
        if (!Enum.IsDefined(pvpClass))
        {
            List.Fill(neighbours.Count, (row, index) => row.Get<NeighbourRow>()!.Show(neighbours[index]));
            return;
        }
        PvpRestClient.GetPvpRanking(pvpClass, false, ranking =>
        {
            neighbours.Add(ranking.ListUser[0]);
            Ask(pvpClass + 1);
        }, null);
    }
}
