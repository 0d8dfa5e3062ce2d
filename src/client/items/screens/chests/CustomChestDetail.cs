/*
 * Lets the player pick a fixed number of rewards and opens the chests with that choice. OnPush
 * reads the limit and the rewards and builds rows that hold this dialog as their owner. A tapped
 * row calls AddSelectedDic, which changes the shared dictionary chosen and refreshes the counter
 * and the button. OpenCustomChest sends the choice; the reply updates the inventory, closes this
 * dialog and shows the result in ChestDetail. In peek mode the same list appears without button or
 * counter.
 */
namespace Highmarch.Client;

/// <summary>A chest of which the player chooses what is in it: so many of the rewards that it offers.</summary>
public sealed class CustomChestDetail : PopMenu
{
    /// <param name="Count">So many are opened at once.</param>
    /// <param name="IsPeekInside">The player only looks what he could choose.</param>
    public sealed record Argument(int Id, int Count = 1, bool IsPeekInside = false);

    private const string Green = "<color=#4AA731FF>", Red = "<color=#FF0000FF>", End = "</color>";

    public Label chestName = null!, description = null!, back = null!, icon = null!, titleLine = null!, chooseLabel = null!;
    public Button btnOpen = null!;
    public ScrollList rewardList = null!;
    public CustomChestDetailItem rewardItem = null!;

    /// <summary>Item and count for one chest, in the order of choosing.</summary>
    private readonly OrderedDictionary<string, int> chosen = [];
    /// <summary>
    /// selectLimit is the number of different rewards per chest; batchCount multiplies the chests,
    /// not the choices.
    /// </summary>
    private int chestId, selectLimit, batchCount;
    private bool isPeekInside;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Common.Chest");
        btnClose?.OnClick = () => MenuMgr.Instance.PopMenu(nameof(CustomChestDetail));
        btnOpen.OnClick = OpenCustomChest;
        icon.useTile = true;
        rewardItem.Init();
        rewardList.Init(rewardItem);
        chosen.Clear();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (param is not Argument asked) return;
        (chestId, batchCount, isPeekInside) = asked;
        var chest = MystryChest.Instance.priv_ChestItem(chestId);
        // An unknown chest ends up with the limit 0, which keeps the open button disabled.
        selectLimit = _Global.INT32(chest?["SelectLimit"]);
        chestName.txt = MystryChest.Instance.GetChestName(chestId);
        description.txt = Datas.getArStringWithParams("CustomChest.Use_Des", selectLimit);
        icon.tile = TextureMgr.Instance.LoadTileOfItem(chestId);
        btnOpen.SetVisible(!isPeekInside);
        chooseLabel.SetVisible(!isPeekInside);
        if (!isPeekInside) title?.txt = Datas.getArString("CustomChest.Use_Title");
        btnOpen.txt = Datas.getArString("Common.OpenBtn");
        // The peek flag and the choice must be settled before the rows are made, since each row
        // asks its owner for them.
        ShowChoice();
        rewardList.SetData(_Global.GetObjectValues(chest?["RewardArray"])
            .Select(reward => new CustomChestDetailItem.Row(this, _Global.INT32(reward["ItemId"]), _Global.INT32(reward["ItemCount"]), batchCount)).ToArray());
        rewardList.ResetPos();
    }

    /// <summary>
    /// Also true for a limit of 0 with nothing chosen, so callers that need a real choice test
    /// selectLimit as well.
    /// </summary>
    public bool IsChooseLimit() => chosen.Count == selectLimit;
    public bool IsSelectedDic(string name) => chosen.ContainsKey(name);
    public bool IsPeekInsideUI() => isPeekInside;

    /// <summary>Chooses the reward, or gives it back. Beyond the limit nothing more is taken.</summary>
    public void AddSelectedDic(string name, int count)
    {
        // Remove comes first, so a chosen reward can be given back even at the limit. With limit 2
        // and A and B chosen, C is ignored; after a tap on A, C is taken and stands behind B.
        if (!chosen.Remove(name) && !IsChooseLimit()) chosen.Add(name, count);
        ShowChoice();
    }

    private void ShowChoice()
    {
        var color = IsChooseLimit() && selectLimit > 0 ? Green : Red;
        // Both numbers are coloured in the parameters, but a slash between them belongs to the
        // translated text. Replace wraps it in the same colour; a text without one stays as it is.
        chooseLabel.txt = Datas
            .getArStringWithParams("CustomChest.Use_Tips", color + Text(chosen.Count) + End, color + Text(selectLimit) + End)
            .Replace(End + "/", $"{End}{color}/{End}");
        btnOpen.EnableBlueButton(IsChooseLimit() && selectLimit > 0);
    }

    public void OpenCustomChest()
    {
        // Ids from 10000 to 19999 pass without a lookup; others must be known to MystryChest.
        if (!IsChooseLimit() || selectLimit == 0 || chestId is < 10000 or > 19999 && !MystryChest.Instance.IsMystryChest(chestId)) return;
        // Copied because the reply comes later, when the fields may already belong to another
        // opening.
        var (id, count) = (chestId, batchCount);
        // Sends the amounts for one chest, and the number of chests apart from them. Item 501
        // twice and item 502 once become "501_2;502_1;".
        VeskNet.UseItemCustomChest(id, string.Concat(chosen.Select(reward => $"{reward.Key}_{Text(reward.Value)};")), count, reply =>
        {
            MyItems.Instance.CustomChestUse(id, count, reply["items"]);
            MenuMgr.Instance.PopMenu(nameof(CustomChestDetail));
            MenuMgr.Instance.PushMenu(nameof(ChestDetail), new ChestContents(id, (int)MyItems.Category.MystryChest)
            {
                ItemCount = count, SubItems = reply["items"] ?? [], GearDrop = [],
            }, "trans_zoomComp");
        }, null);
    }

    public override void Update()
    {
        base.Update();
        rewardList.Update();
    }

    public override void DrawItem()
    {
        back.Draw();
        titleLine.Draw();
        chestName.Draw();
        description.Draw();
        icon.Draw();
        chooseLabel.Draw();
        btnOpen.Draw();
        rewardList.Draw();
    }

    public override void OnPopOver()
    {
        rewardList.Clear();
        // Without this the next chest would open with the old choice.
        chosen.Clear();
        base.OnPopOver();
    }
}
