/*
 * Shows the figures of one resource, the countdown of its boost and the list of items that raise
 * it. OnPush selects the resource, and OnSecond rewrites the figures from then on. A notification
 * refreshes the unaffected lines at once and puts the changed label into the blinking dictionary,
 * together with an action that writes its new value. Update runs the blinking and calls that
 * action at the end, so until then the label must keep its old text.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One resource of the city, and the items that bring more of it. What an item has changed blinks.</summary>
public sealed class BoostResource : PopMenu
{
    /// <summary>
    /// Seconds per blink step. With maxCount 8 a label is hidden at steps 0, 2, 4, 6 and 8, visible
    /// in between, and done at step 9, which is after 1.8 seconds.
    /// </summary>
    private const float duration = 0.2f;
    private const int maxCount = 8, Gap = 10, Gold = 0, Food = 1;

    public Label seperateLine = null!, icon = null!, itemName = null!, buff = null!, label1 = null!, label2 = null!, label3 = null!, label4 = null!;
    public ScrollList scrollList = null!;
    public BoostItem boostItem = null!;

    private int resourceId;
    /// <summary>When the boost that is shown ends.</summary>
    private long buffEndTime;
    /// <summary>What an item has changed blinks first; then it shows the new value.</summary>
    private readonly Dictionary<Label, (double Since, Action Show)> blinking = [];

    private Label[] Lines => [label1, label2, label3, label4];
    /// <summary>
    /// Must name the line where ShowFigures puts the owned amount: the third for gold and food, the
    /// second for the others.
    /// </summary>
    private Label Owned => resourceId is Gold or Food ? label3 : label2;

    /// <summary>Two boosts and three crates; gold, food, wood, stone, ore.</summary>
    private static int[] ItemsFor(int resource) => [101 + 10 * resource, 102 + 10 * resource, 1005 + 10 * resource, 1006 + 10 * resource, 1007 + 10 * resource];

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Common.ProductionBoost_Title");
        seperateLine.setBackground("between line", TextureType.DECORATION);
        icon.useTile = true;
        boostItem.Init();
        scrollList.Init(boostItem);
    }

    /// <param name="param">The resource that is made faster.</param>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // An action left from the last showing would otherwise write its value into the resource
        // that is opened now.
        blinking.Clear();
        resourceId = _Global.INT32(param);
        itemName.txt = Datas.getArString("ResourceName.a" + Text(resourceId));
        // Placed behind the measured name, so the name's text has to be set first.
        buff.rect.X = itemName.rect.X + itemName.GetWidth() + Gap;
        icon.tile = TextureMgr.Instance.IconSpt.GetTile("icon_rec" + Text(resourceId));
        // Closing in the middle of a blink can leave a label hidden, so all are made visible
        // again.
        foreach (var label in (Label[])[.. Lines, buff]) label.SetVisible(true);
        ShowBoost();
        Shop.Instance.ShowOffers(SetItems);
    }

    /// <summary>
    /// Runs as the callback of ShowOffers and reads resourceId at that time. Resource 2, for
    /// example, lists the items 121, 122, 1025, 1026 and 1027.
    /// </summary>
    private void SetItems()
    {
        scrollList.SetData(ItemsFor(resourceId));
        scrollList.ResetPos();
    }

    /// <summary>
    /// Writes the given labels, which must be among Lines because their index there selects the
    /// text. For food the upkeep is added back to the production: a product of 300 with an upkeep
    /// of 200 is shown as 500 and 200.
    /// </summary>
    private void ShowFigures(IEnumerable<Label> lines)
    {
        var told = Resource.Instance.getData(resourceId);
        long Of(string key) => _Global.INT64(told[key]);
        string Line(string key, long amount, bool hourly) => $"{Datas.getArString(key)}: {_Global.NumFormat(amount)}{(hourly ? "/" + Datas.getArString("TimeStr.timeHr") : "")}";
        string owned = Line("Common.youOwn", Of("owned"), false), room = Line("Common.Capacity", Of("cap"), false);
        string[] texts = resourceId switch
        {
            Gold => [Line("Common.Production", Of("product"), true), Line("Generals.salary", Of("upkeep"), true), owned, ""],
            Food => [Line("Common.Production", Of("product") + Of("upkeep"), true), Line("Common.UpKeep", Of("upkeep"), true), owned, room],
            _ => [Line("Common.Production", Of("product"), true), owned, room, ""],
        };
        foreach (var line in lines) line.txt = texts[Array.IndexOf(Lines, line)];
    }

    /// <summary>
    /// Blinking lines are left out, as the new value would otherwise appear before the blinking
    /// ends.
    /// </summary>
    protected override void OnSecond() => ShowFigures(Lines.Where(line => !blinking.ContainsKey(line)));

    private void ShowBoost() => buffEndTime = ProductionRules.BoostEnd(GameMain.Instance.getSeed(), resourceId);

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        if (type is not (Constant.Notice.ADD_RESOURCE or Constant.Notice.BOSST_RESOURCE)) return;
        ShowFigures(Lines.Where(line => line != Owned));
        scrollList.UpdateData();
        if (type == Constant.Notice.ADD_RESOURCE) Blink(Owned, () => ShowFigures([Owned]));
        else if (GameMain.unixtime < buffEndTime) Blink(buff, ShowBoost);
        else ShowBoost();
    }

    /// <summary>
    /// A second change during the blinking replaces the entry, which starts the blinking afresh.
    /// </summary>
    private void Blink(Label label, Action show) => blinking[label] = (Stage.Current.Clock.Now, show);

    public override void Update()
    {
        base.Update();
        scrollList.Update();
        foreach (var (label, (since, show)) in blinking)
        {
            var step = (int)((Stage.Current.Clock.Now - since) / duration);
            label.SetVisible(step > maxCount || step % 2 == 1);
            if (step <= maxCount) continue;
            show();
            // Removing an entry during the loop is allowed for a Dictionary, but adding one would
            // break the enumeration, so the show actions must not call Blink.
            blinking.Remove(label);
        }
        var left = buffEndTime - GameMain.unixtime;
        buff.txt = left <= 0 ? "" : string.Create(CultureInfo.InvariantCulture, $"(+{(resourceId == Gold ? 100 : 25)}% {_Global.timeFormatStr(left)})");
    }

    public override void DrawItem()
    {
        seperateLine.Draw();
        icon.Draw();
        itemName.Draw();
        buff.Draw();
        label1.Draw();
        label2.Draw();
        label3.Draw();
        label4.Draw();
        scrollList.Draw();
    }

    public override void OnPopOver()
    {
        scrollList.Clear();
        base.OnPopOver();
    }
}
