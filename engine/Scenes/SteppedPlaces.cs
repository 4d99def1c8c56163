namespace Tessaron.Engine;

/// <summary>All places that are moved by steps and drawn between them.</summary>
static class SteppedPlaces
{
    static readonly List<Place> places = [];
    static readonly Dictionary<Place, int> indexes = [];

    public static void Add(Place place)
    {
        indexes[place] = places.Count;
        places.Add(place);
    }

    public static void Remove(Place place)
    {
        if (!indexes.Remove(place, out int index))
            return;
        var last = places[^1];
        places.RemoveAt(places.Count - 1);
        if (last == place)
            return;
        places[index] = last;
        indexes[last] = index;
    }

    /// <summary>Before the hooks of a step move anything.</summary>
    public static void Remember()
    {
        foreach (var place in places)
            if (Time.IsFirstStep || !place.MovesOnceAFrame)
                place.RememberStep();
    }
}
