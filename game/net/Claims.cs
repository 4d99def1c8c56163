namespace Tessaron.Network;

using R3;
using Tessaron.Util;

/// <summary>
/// Takes what the server hands out only once. Everything is noted before the server hears of it, and the note goes at one
/// stroke with whatever the game saves on success. So nothing is lost with an answer, or with a game that ends in between:
/// what is left over is offered again.
/// </summary>
sealed class Claims<T, TIdentity>(Func<List<T>> load, Action<List<T>> save, Func<T, TIdentity> identity)
{
    /// <summary>Each thing once, however many know of it.</summary>
    public List<T> AddLeftOver(List<T> waiting) => [.. waiting.Concat(load()).DistinctBy(identity)];

    public int CountLeftOver() => load().Count;

    public void Claim(List<T> things, Func<Observable<ResultData>> ask, Action? completed, Action<int>? onError)
    {
        save(AddLeftOver(things));
        ask()
            .Do(onCompleted: end =>
            {
                if (end.Exception is BadRequestException or NotFoundException)
                    Forget(things);
            })
            .Tell(() => ItemPatternBehaviourManager.CommitAnywhere(() =>
            {
                Forget(things);
                completed?.Invoke();
            }), onError);
    }

    void Forget(List<T> things)
    {
        var gone = things.Select(identity).ToHashSet();
        save(load().FindAll(thing => !gone.Contains(identity(thing))));
    }
}
