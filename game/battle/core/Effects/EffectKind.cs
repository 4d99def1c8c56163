namespace Tessaron.Battle.Effect;

using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>One kind of effects: how it looks, and how many of it a battle has ready.</summary>
public sealed class EffectKind : Component
{
    public EffectType Type;

    /// <summary>The name of its picture.</summary>
    public string Figure = "";

    /// <summary>Made before the battle begins.</summary>
    public int Count = 5;

    /// <summary>Whether another one is made when all are in use; otherwise the one that was taken first is taken over.</summary>
    public bool Grows = true;

    /// <summary>Whether all of them show the same animation at the same moment, which is then played only once.</summary>
    public bool IsGroup;

    Task? loading;

    public bool IsLoaded => loading is { IsCompleted: true };

    public FigureData Data => field ??= FigureKit.Find(Figure);

    /// <summary>Plays for all, unseen.</summary>
    internal EnlargementSkeletonAnimation GroupParent => field ??= MakeGroupParent();

    /// <summary>Handed out before their objects were made.</summary>
    internal List<EffectController> Waiting { get; } = [];

    internal Action<BaseReuseObject> Prepare { get; private set; } = null!;
    internal Action<BaseReuseObject> HandOut { get; private set; } = null!;

    internal void Initialize(EffectManager manager)
    {
        Prepare = made => ((Effect)made).Initialize(manager, this);
        HandOut = made => manager.HandOut(this, (Effect)made);
        loading = FigureKit.Load(Figure);
    }

    EnlargementSkeletonAnimation MakeGroupParent()
    {
        var parent = new SceneObject($"{Type}Group", Object).Add<EnlargementSkeletonAnimation>();
        parent.Pace = AnimationPace.EachFrame;
        parent.Initialize(Data);
        parent.Play(EffectController.UsualAnimation, isLoop: true);
        return parent;
    }
}
