/*
 * Lists the knights who may take a post, with an AssignGeneralItem for each row. OnPush makes the
 * rows from its Argument: a Post leads to the city's idle knights, null to the march list of the
 * alliance war. From there on Candidate.Post tells the two apart, with 0 for the outpost. The rows
 * are made once for each push, and OnPopOver clears them.
 */
namespace Highmarch.Client;

/// <summary>Who may take a post: one of the city, or the defence of the outpost in the alliance war.</summary>
public sealed class AssignGeneralMenu : PopMenu
{
    /// <summary>A knight to choose. Without a post it is about the outpost.</summary>
    internal sealed record Candidate(int Kid, string Name, int Level, int Post)
    {
        public bool IsForOutpost => Post == 0;
    }

    public Label separateLine = null!, noGeneralLabel = null!;
    public ScrollList listView = null!;
    public AssignGeneralItem assignGeneralItem = null!;

    public override void Init()
    {
        base.Init();
        listView.Init(assignGeneralItem);
        separateLine.setBackground("between line", TextureType.DECORATION);
        noGeneralLabel.txt = Datas.getArString("AVA.Outpost_mytroops_NoGeneral");
    }

    /// <param name="Post">Null for the defence of the outpost.</param>
    public sealed record Argument(string Title, int? Post);

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var wish = param as Argument ?? new("", 0);
        title?.txt = $"{Datas.getArString("Common.Assign")} {wish.Title}";
        var rows = wish.Post is { } post ? ForPost(post) : ForOutpost();
        listView.SetData(rows);
        listView.ResetPos();
        listView.SetVisible(rows.Length > 0);
        // Either the list or this sentence is visible, never both.
        noGeneralLabel.SetVisible(rows.Length == 0);
        EndSheetBelow(listView, rows.Length);
    }

    /// <summary>
    /// Keeps the order of getIdleKinghtsList: highest level first, then experience, then legend
    /// type. The level shown, and multiplied for the salary, is the record's "starLevel" where it
    /// has one, otherwise "knightLevel".
    /// </summary>
    private static Candidate[] ForPost(int post) =>
    [
        .. General.Instance.getIdleKinghtsList().Select(record => new Candidate(
            _Global.INT32(record["knightId"]), _Global.GetString(record["knightName"]), _Global.INT32(record["starLevel"] ?? record["knightLevel"]), post)),
    ];

    /// <summary>
    /// Leaves out the knight who defends the outpost already. The 0 at the end makes IsForOutpost
    /// true, which sends the click to Defend.
    /// </summary>
    private static Candidate[] ForOutpost() =>
    [
        .. GameMain.Ava.Units.GetMarchGeneralList().Where(knight => knight.knightId != GameMain.Ava.Seed.AssignKnightId)
            .Select(knight => new Candidate(knight.knightId, knight.knightName, knight.knightLevel, 0)),
    ];

    public override void Update()
    {
        base.Update();
        listView.Update();
    }

    public override void DrawItem()
    {
        separateLine.Draw();
        noGeneralLabel.Draw();
        listView.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        listView.Clear();
    }
}
