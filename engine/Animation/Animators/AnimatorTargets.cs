namespace Tessaron.Engine;

using System.Numerics;

/// <summary>The objects that an animator moves, and the poses that it gives them.</summary>
sealed class AnimatorTargets
{
    readonly SceneObject owner;
    readonly List<string> names = [];
    readonly List<SceneObject> objects = [];
    Pose[] poses = [];

    public AnimatorTargets(SceneObject owner) => this.owner = owner;

    /// <summary>The index of an object by its path from the animator's: "." is itself, "../Veil" stands beside it; -1 when it isn't there.</summary>
    public int Find(string path)
    {
        int index = names.IndexOf(path);
        if (index >= 0 || Follow(path) is not { } found)
            return index;
        names.Add(path);
        objects.Add(found);
        poses = new Pose[objects.Count];
        return objects.Count - 1;
    }

    /// <summary>Later layers change what earlier ones leave.</summary>
    public void Show(AnimatorLayer[] layers)
    {
        Array.Fill(poses, Pose.Rest);
        foreach (var layer in layers)
            layer.Show(poses);
        for (int i = 0; i < poses.Length; i++)
            if (objects[i].IsAlive())
                objects[i].Place.Pose = poses[i] == Pose.Rest ? null : Upwards(poses[i]);
    }

    public void Release()
    {
        foreach (var target in objects)
            if (target.IsAlive())
                target.Place.Pose = null;
    }

    /// <summary>Motions are written with y downwards, objects stand in a world with y upwards.</summary>
    static Pose Upwards(in Pose pose) => pose with { Move = new Vector2(pose.Move.X, -pose.Move.Y), Turn = -pose.Turn };

    SceneObject? Follow(string path)
    {
        var at = owner;
        foreach (string step in path.Split('/'))
        {
            at = step switch
            {
                "." => at,
                ".." => at.Parent,
                _ => at.Find(step),
            };
            if (at == null)
                return null;
        }
        return at;
    }
}
