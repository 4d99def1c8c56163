namespace Tessaron.Battle;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Effect;
using Tessaron.Battle.Stage;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The hub of a battle: everybody finds the camera, the pools, the stage, the clock and the tables here.</summary>
public sealed partial class BattleUtility : SingletonComponent<BattleUtility>
{
    public const float DistanceSpeedRate = 0.1f;
    public const float Gravity = -9.81f;

    /// <summary>Filled before the battle begins.</summary>
    public List<ObjectPool> objectPoolList = [];

    public WeaponObjectManager weaponObjectManager;
    public EffectManager effectManager;
    public EffectTextManager effectTextManager;
    public BattleUnitManager attackObjectManager;
    public BaseStageManager stageManager;

    /// <summary>Whether the battle takes what comes with the program in place of what was downloaded.</summary>
    public bool isResources;

    readonly List<Reference<bool>> generateObjectPoolFuncList = [];
    readonly List<SceneObject> multiTouchList = [];
    Action? saveSuspendDataFunction;

    /// <summary>The chances that belong to nobody.</summary>
    public static BattleRandom Random { get; } = new();

    /// <summary>Called once, in the order in which they were added, when everything is loaded. One that comes later is never called.</summary>
    public event Action? AwakeResourceCallback;

    public WeaponObjectManager WeaponObject => weaponObjectManager;
    public EffectManager Effect => effectManager;
    public EffectTextManager EffectText => effectTextManager;
    public BattleUnitManager BattleUnit => attackObjectManager;
    public BaseStageManager Stage => stageManager;
    public bool IsResources => isResources;

    public SoundManager Sound { get; } = new();
    public TimeManager Time { get; } = new();
    public ComponentManager Component { get; } = new();
    public HeroRoom HeroRoom { get; } = new();

    public Camera MainCamera { get; private set; } = null!;
    public float DefaultCameraOrthographicSize { get; private set; }

    public BattleResourceStatus BattleResourceStatus { get; private set; }
    public bool IsResourceLoadComplete => BattleResourceStatus == BattleResourceStatus.LoadComplete;

    /// <summary>How the battle's panels order weapons.</summary>
    [Derived] public WeaponSortType WeaponViewStatusType { get; set; }

    public void Initialize()
    {
        MainCamera = Camera.Main!;
        DefaultCameraOrthographicSize = MainCamera.Size;
        Random.SetSeed(RandomGenerator.Global.Range(int.MinValue, int.MaxValue));
        SetMasterData();
        effectManager.Initialize();
        effectTextManager.Initialize();
        Time.Initialize();
        Component.Initialize(this);
        StartRoutine(RunUpdateCalls());
    }

    /// <summary>The pools wait until it is true.</summary>
    public void AddGenerateObjectPoolFunc(Reference<bool> reference) => generateObjectPoolFuncList.Add(reference);

    /// <summary>Loads all that was asked for, fills the pools, loads the sounds and tells everybody.</summary>
    public void AwakeResourceLoadStart()
    {
        BattleResourceStatus = BattleResourceStatus.Loading;
        Director.I.Resource.SetCompletedAll(() => StartRoutine(GenerateObjectPool()), this);
        Director.I.Resource.StartLoadAll();
    }

    /// <param name="func">Null when the battle is over.</param>
    public void SetSaveSuspendDataFunction(Action? func) => saveSuspendDataFunction = func;

    /// <summary>Keeps the battle as it stands, so that it can be taken up again.</summary>
    public void SaveSuspendData() => saveSuspendDataFunction?.Invoke();

    public void ChangeScene(SceneName sceneName)
    {
        Director.I.Resource.ReleaseLoadAll();
        Director.I.sceneManager.ChangeScene(sceneName, true);
        Engine.Time.Scale = 0;
    }

    /// <summary>A rewarded video. The battle goes on as it stood before.</summary>
    public void PlayVideo(Action? callback, Action? failed)
    {
        Director.I.adManager.PlayVideo(() => GoOn(callback), () => GoOn(failed));

        void GoOn(Action? next)
        {
            Time.SetTimeScale();
            next?.Invoke();
        }
    }

    /// <summary>One finger is enough while this object is shown.</summary>
    public void AddMultiTouchList(SceneObject gameObject)
    {
        if (multiTouchList.Contains(gameObject))
            return;
        Input.SeveralTouches = false;
        multiTouchList.Add(gameObject);
    }

    public void RemoveMultiTouchList(SceneObject gameObject)
    {
        multiTouchList.Remove(gameObject);
        Input.SeveralTouches = multiTouchList.Count == 0;
    }

    public void ClearMultiTouchList()
    {
        multiTouchList.Clear();
        Input.SeveralTouches = true;
    }

    protected override void OnEnabled() => WeaponViewStatusType = DataStore.Weapon.GetWeaponViewType();

    protected override void OnDisabled() => DataStore.Weapon.SaveWeaponViewType(WeaponViewStatusType);

    protected override void OnDestroyed()
    {
        Sound.Destroy();
        Time.Destroy();
        saveSuspendDataFunction = null;
        AwakeResourceCallback = null;
    }

    IEnumerator<Wait> GenerateObjectPool()
    {
        while (generateObjectPoolFuncList.Count > 0)
        {
            generateObjectPoolFuncList.RemoveRange(0, generateObjectPoolFuncList.TakeWhile(condition => condition).Count());
            yield return Wait.NextFrame;
        }
        for (; objectPoolList.Count > 0; objectPoolList.RemoveAt(0))
            yield return Wait.For(objectPoolList[0].GenerateCoroutine(ObjectPool.GameStartGenerateRequestCountPerOneFrame));
        Sound.Initialize(CompleteLoad);
    }

    void CompleteLoad()
    {
        BattleResourceStatus = BattleResourceStatus.LoadComplete;
        // The curtain is still closed, and nothing would give this memory back in the middle of a fight.
        Assets.ReleaseWaste(isAtOnce: true);
        var callbacks = AwakeResourceCallback;
        AwakeResourceCallback = null;
        callbacks?.Invoke();
    }

    IEnumerator<Wait> RunUpdateCalls()
    {
        while (true)
        {
            yield return Wait.EndOfStep;
            if (!Time.IsStop)
                Time.UpdateCalls.Run();
        }
    }
}
