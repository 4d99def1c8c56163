/*
 * Runs the editor's page: a list of parts, an inspector for the chosen one, buttons that add,
 * move, delete or export, and foes for a trial fight. The parts are scene objects below Manager,
 * and their order there is the order of the list. Adding, moving, deleting and taking apart all
 * end in Choose, which has the manager gather the parts anew and then redraws list and inspector.
 * Export lets the manager write its four texts, which ShowRows displays and the row buttons copy.
 */
namespace Tessaron.CreateEnemy;

using System.Globalization;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>
/// Puts foes together and writes their rows. Beside it stand some that there are, for a fight: "CreateEnemy/101 103" calls these two.
/// </summary>
public sealed class CreateEnemyPage : HeroPage
{
    /// <summary>
    /// Begin adds FoeDistance before it places a foe, so the first stands at 0.5 + 0.9 = 1.4 and
    /// the second at 2.3.
    /// </summary>
    const float HeroPlace = -2.5f, FoePlace = 0.5f, FoeDistance = 0.9f;

    public CreateEnemyManager Manager;
    public Inspector Inspector;

    /// <summary>All that is being put together, below the settings.</summary>
    public RecyclingList Parts;

    public Button AddStatus, AddAction, AddAttack, AddEnemy, Delete, Up, TakeApart, Write;

    /// <summary>The rows of the last export: bodies, behaviours, moves and attacks. A tap copies them.</summary>
    public List<Button> Rows;

    /// <summary>
    /// Null stands for the manager's own settings, the first cell of the list.
    /// </summary>
    SceneObject? chosen;
    /// <summary>
    /// copiedPattern counts from 1, while the pattern lists count from 0.
    /// </summary>
    int copiedAttackId = 1, copiedPattern = 1;

    /// <summary>
    /// The order must be that of Rows, as both are read with the same index. Built anew on each
    /// read, so a tap copies the newest export.
    /// </summary>
    string[] RowTexts => [Manager.statusCopyBufferText, Manager.actionCopyBufferText, Manager.moveCopyBufferText, Manager.attackCopyBufferText];

    protected override void OnStarted()
    {
        Initialize(new(), new());
        LetFight(new() { RateHp = 1, RateAttack = 1, RateDefense = 1 });
        Connect();
        Choose(null);
        ShowRows();
        LoadFloor();
    }

    protected override void OnStep()
    {
        if (IsReady)
            StepFight();
    }

    protected override void Begin(CreateStage.StageData stage)
    {
        Enter(Ground(HeroPlace));
        // Words that aren't whole numbers become 0 and drop out together with 0 and negative ones:
        // "101 x -3 103" leaves 101 and 103.
        int[] wanted = [.. GalleryMenu.FirstPage.Split(' ').Select(word => int.TryParse(word, CultureInfo.InvariantCulture, out int id) ? id : 0).Where(id => id > 0)];
        float place = FoePlace;
        // Without a usable number the first enemy of the hub stands in. That argument is worked
        // out in any case, so the hub's list mustn't be empty.
        foreach (int id in wanted.DefaultIfEmpty(Hub.EnemyDataList[0].Id))
        {
            // The object is active, or SetEnemyList would pass it over, but the component stays
            // disabled until SetEnemyList has the figures loaded and enables it.
            var foe = Foes.enemyTemplate.Copy(Foes.Object);
            (foe.Enabled, foe.Object.IsActiveSelf, foe.Position) = (false, true, Ground(place += FoeDistance));
            foe.SetEnemyID(id);
        }
        // Comes after the loop because it picks the foes by the numbers that were set there.
        Manager.SetEnemyList(null);
    }

    void Connect()
    {
        AddStatus.Clicked = () => Choose(Add<CreateEnemyStatus>().Object);
        AddAction.Clicked = () => Choose(Add<CreateEnemyAction>().Object);
        AddAttack.Clicked = () => Choose(Add<CreateEnemyAttack>().Object);
        AddEnemy.Clicked = () => Choose(Add<CreateEnemyData>().Object);
        Delete.Clicked = DeleteChosen;
        Up.Clicked = MoveUp;
        TakeApart.Clicked = TakeApartChosen;
        Write.Clicked = Export;
        for (int i = 0; i < Rows.Count; i++)
        {
            // A copy for each turn of the loop: the lambdas would otherwise share i, which has
            // reached Rows.Count by the time of a tap.
            int place = i;
            Rows[i].Clicked = () => GameLoop.Host.Clipboard = RowTexts[place];
        }
    }

    /// <summary>
    /// Choose and ShowPart read Components[0], so the part has to be the first component of its
    /// object.
    /// </summary>
    T Add<T>() where T : Component, new() => new SceneObject(typeof(T).Name, Manager.Object).Add<T>();

    /// <summary>
    /// Shows one part, or the settings for null. The choice is stored before the list is filled,
    /// because ShowPart compares each cell with it to mark the chosen one.
    /// </summary>
    void Choose(SceneObject? part)
    {
        chosen = part;
        Manager.CreateObjectUpdate();
        // One cell more than there are parts, for the settings at index 0.
        Parts.Fill(Manager.Object.Children.Count + 1, ShowPart);
        Inspector.Show([.. InspectedValue.Of(part?.Components[0] ?? Manager), .. AttacksOf(part)]);
    }

    void ShowPart(CanvasRect cell, int index)
    {
        // Cell 0 is the settings, so cell 3 shows child 2. When the settings are chosen, part and
        // chosen are both null and that cell is marked.
        var part = index == 0 ? null : Manager.Object.Children[index - 1];
        cell.Object.Find("On")!.IsActiveSelf = part == chosen;
        string name = part?.Components[0] switch
        {
            CreateEnemyStatus status => $"Status {status.TemporaryEnemyStatusId}",
            CreateEnemyAction action => $"Action {action.TemporaryEnemyActionId}",
            CreateEnemyAttack attack => $"Attack {attack.TemporaryEnemyAttackId}",
            CreateEnemyData enemy => $"Enemy {enemy.TemporaryEnemyDataID}",
            _ => "Settings",
        };
        (cell.Object.Name, cell.Object.GetBelow<Label>()!.Text) = (name.Replace(" ", ""), name);
        // Assigned and not added, so a cell that is filled again drops its earlier target.
        cell.Get<Button>()!.Clicked = () => Choose(part);
    }

    /// <summary>Each attack can be copied by itself, with a number for its row.</summary>
    IEnumerable<InspectedValue> AttacksOf(SceneObject? part)
    {
        var copies = new List<InspectedValue>();
        if (part?.Get<CreateEnemyAttack>() is { } attack)
            copies.Add(InspectedValue.Button("Copy attack", () => attack.EnemyAttackOutput(copiedAttackId)));
        else if (part?.Get<CreateEnemyAction>() is { } action)
        {
            // The pattern is looked up at the click and not when the button is made, so it is the
            // one that the action holds then. If there is none, the click does nothing.
            copies.Add(Copy("Copy last attack", () => action.lastActionPatternOutputMode));
            copies.Add(Copy("Copy attack of hitPointRate", () => action.hitPointRateActionPatternOutputMode));
            copies.Add(new("Pattern of the copy", typeof(int), () => copiedPattern, number => copiedPattern = (int)number!));
            // Pattern 1 is element 0. A number outside the list, 0 included, gives null, and the
            // button does nothing.
            copies.Add(Copy("Copy attack before notice", () => action.beforeNoticeActionPatternListOutputMode.ElementAtOrDefault(copiedPattern - 1)));
            copies.Add(Copy("Copy attack after notice", () => action.afterNoticeActionPatternListOutputMode.ElementAtOrDefault(copiedPattern - 1)));

            InspectedValue Copy(string name, Func<EnemyActionPatternOutputMode?> find) => InspectedValue.Button(name, () =>
            {
                if (find() is { } pattern)
                    action.EnemyAttackOutput(pattern, copiedAttackId);
            });
        }
        // The number field comes first and is shared by the copy buttons; a part that has none
        // gets no extra lines at all.
        return copies.Count == 0 ? copies : [new("Id of the copy", typeof(int), () => copiedAttackId, id => copiedAttackId = (int)id!), .. copies];
    }

    /// <summary>
    /// With the settings chosen there is nothing to destroy, and the page is only drawn anew.
    /// </summary>
    void DeleteChosen()
    {
        chosen?.Destroy();
        Choose(null);
    }

    /// <summary>
    /// A status changes its temporary number as it moves, since that comes from its place: from
    /// index 3 to 2 it goes from -3 to -2.
    /// </summary>
    void MoveUp()
    {
        if (chosen == null)
            return;
        chosen.SiblingIndex--;
        Choose(chosen);
    }

    /// <summary>Makes parts of the chosen rows, to change them.</summary>
    void TakeApartChosen()
    {
        // Searches the rows only, so a number that already belongs to a part isn't taken apart a
        // second time.
        if (Manager.GetEnemyData(Manager.enemyStatusId, isIgnoreCreateEnemyStatus: true) is { } row)
        {
            var status = Add<CreateEnemyStatus>();
            status.SetEnemyData(row);
            // Points the manager at the new part, so that the next export writes the changed enemy
            // and not the row it came from.
            Manager.enemyStatusId = status.TemporaryEnemyStatusId;
            // A behaviour chosen as a row stays. Otherwise the enemy's own one is put in, and the
            // next step takes it apart too.
            if (Manager.enemyActionId <= 0)
                Manager.enemyActionId = row.ActionId;
        }
        if (Manager.GetEnemyActionData(Manager.enemyActionId, isIgnoreCreateEnemyAction: true) is { } behaviour)
        {
            var action = Add<CreateEnemyAction>();
            action.SetEnemyActionData(behaviour);
            Manager.enemyActionId = action.TemporaryEnemyActionId;
        }
        Choose(null);
    }

    /// <summary>
    /// Gathers first, because CanCopyBuffer looks for the status among the gathered parts. If it
    /// refuses, the texts of the last export stay.
    /// </summary>
    void Export()
    {
        Manager.CreateObjectUpdate();
        if (!Manager.CanCopyBuffer())
            return;
        Manager.SettingCopyBuffer();
        ShowRows();
    }

    /// <summary>
    /// Puts each text on one line for display only; the clipboard gets it with its tabs and line
    /// ends. "1\t5\n2\t6\n" is shown as "1 5  /  2 6".
    /// </summary>
    void ShowRows()
    {
        string[] texts = RowTexts;
        for (int i = 0; i < Rows.Count; i++)
            Rows[i].Object.Find("Row")!.GetBelow<Label>()!.Text = texts[i].Replace('\t', ' ').TrimEnd('\n').Replace("\n", "  /  ");
    }
}
