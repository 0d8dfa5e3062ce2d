using System.Globalization;

namespace Highmarch.Client;

/// <summary>The base of pages on which a number of one kind is ordered: what the kind can do, what it takes, and how many there shall be.</summary>
public abstract class TrainPage : SubMenu
{
    private const int SlideAngle = 60;

    public StarRating attack = null!, health = null!;
    /// <summary>The tier of the troops, as stars.</summary>
    public StarRating level = null!;
    public Label load = null!, owned = null!, trainTime = null!, icon = null!, troopName = null!, description = null!, unitUnlock = null!;
    /// <summary>What it is weak against, and below it what it is strong against.</summary>
    public Label lose = null!, win = null!;
    public Label l_type = null!, l_ribbon = null!;
    /// <summary>What the whole order costs, with a place for each resource.</summary>
    public Label[] price = [];
    public Label? propertyBack;
    public Slider slider = null!;
    public Button btnTrain = null!;
    public RequireContent reqCon = null!;

    private long trainNum = -1;
    /// <summary>How many the player wants, whatever can be ordered just now; null until he has chosen.</summary>
    private long? chosen;

    protected BarracksBase.TroopInfo? troopInfo { get; private set; }
    protected CountField Count { get; private set; } = null!;
    /// <summary>Whether all is there that an order takes.</summary>
    protected bool bValide => reqCon.req_ok;

    /// <summary>The letter before the kind's number in names of texts and pictures: "u" for troops, "f" for wall defences.</summary>
    protected abstract string Kind { get; }
    /// <summary>What its texts of strength and weakness begin with.</summary>
    protected abstract string Character { get; }
    protected abstract InputText Box { get; }

    /// <summary>How many the city can order now, and how long so many take.</summary>
    protected abstract int Most(int typeId);
    protected abstract int Seconds(int typeId, int count);
    /// <summary>The record as it is now; the models make new ones at times.</summary>
    protected abstract BarracksBase.TroopInfo? Record(int typeId);
    protected abstract void Order(int typeId, int count, Action accepted);

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        btnTrain.txt = Datas.getArString("Common.Train");
        btnTrain.OnClick = Train;
        unitUnlock.txt = Datas.getArString("Common.UnitLocked");
        btnBack?.rect = btnBack.rect with { Width = _Global.IsLargeResolution() ? 62 : _Global.isIphoneX() ? 85 : 75, Height = 64 };
        Count = new(slider, Box, true) { Changed = count => chosen = count };
        Box.endInput = _ => chosen = Count.Value;       // also when he has written the number that stood there
        reqCon.Init();
        reqCon.scroll?.SetResposeAngle(SlideAngle);
        foreach (var tile in (Label[])[icon, l_type]) (tile.useTile, tile.tile) = (true, TextureMgr.Instance.UnitSpt.GetTile(null));
        (l_ribbon.useTile, l_ribbon.tile) = (true, TextureMgr.Instance.UnitSpt.GetTile("level_system_bg"));
        level.Text = "";
        foreach (var stars in (StarRating[])[attack, health, level]) stars.image = TextureMgr.Instance.LoadTexture("icon_quest_recommend", TextureType.ICON);
        troopInfo = null;
    }

    /// <summary>Takes the record of the kind that is to be trained.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        Count.EndWriting();
        if (param is not BarracksBase.TroopInfo troop) return;
        troopInfo = troop;
        Rate(attack, "Common.Attack", troop.attackRate);
        Rate(health, "Common.Life", troop.lifeRate);
        troopName.txt = troop.troopName;
        description.txt = troop.description;
        troop.requirements = Utility.Instance.checkreq(Kind, troop.typeId, 1);
        reqCon.showRequire(troop.requirements);
        ShowCharacter(Character + troop.typeId.ToString(CultureInfo.InvariantCulture));
        ShowIcon(troop);
        ShowOwned();
        ShowMost();
    }

    /// <summary>As many as can be ordered, until the player chooses.</summary>
    protected void ShowMost()
    {
        chosen = null;
        ShowCount(Most(troopInfo!.typeId), int.MaxValue);
    }

    private static void Rate(StarRating stars, string caption, int rate)
    {
        stars.Text = Datas.getArString(caption) + ": " + (rate == 0 ? "-" : "");
        stars.Rate = rate;
    }

    private void ShowIcon(BarracksBase.TroopInfo troop)
    {
        var picture = "ui_" + troop.typeId.ToString(CultureInfo.InvariantCulture);
        icon.tile = TextureMgr.Instance.UnitSpt.FindTile(picture + "_H") ?? TextureMgr.Instance.UnitSpt.GetTile(picture);
        l_type.TileName = "troop_type" + troop.actType.ToString(CultureInfo.InvariantCulture);
        level.Rate = troop.level;
    }

    /// <summary>Texts that are missing leave their label empty.</summary>
    private void ShowCharacter(string key)
    {
        var bottom = lose.rect.Y;
        foreach (var (label, end) in ((Label, string)[])[(lose, "_lose"), (win, "_win")])
        {
            label.rect.Y = bottom;
            label.txt = Datas.IsExistString(key + end) ? Datas.getArString(key + end) : "";
            if (label.txt.Length == 0) continue;
            label.rect.Height = label.GetTxtHeight();
            bottom = label.rect.Bottom + 5;
        }
    }

    private void ShowOwned() => owned.txt = $"{Datas.getArString("Common.youOwn")}\n{_Global.NumFormat(troopInfo?.owned ?? 0)}";

    protected virtual void ShowCount(long most, long count)
    {
        Count.Show(most, count);
        ShowTime();
    }

    private void ShowTime()
    {
        if (troopInfo == null) return;
        trainNum = Count.Value;
        trainTime.txt = _Global.timeFormatStr(Seconds(troopInfo.typeId, (int)trainNum));
        ShowPrice();
    }

    private void ShowPrice()
    {
        var costs = TroopMgr.CostsOf(troopInfo!.typeId).ToArray();
        var x = slider.rect.X;
        for (var i = 0; i < price.Length; i++)
        {
            price[i].SetVisible(i < costs.Length);
            if (i >= costs.Length) continue;
            price[i].txt = " " + _Global.NumOnlyToMillion(costs[i].Amount * trainNum);
            price[i].image = null;
            (price[i].rect.X, price[i].rect.Width) = (x, price[i].rect.Height + price[i].GetWidth());
            price[i].image = Resource.Instance.getResourceTexure(costs[i].Resource);
            x = price[i].rect.Right + 12;
        }
    }

    /// <summary>The box, the slider and the button, with the time and the price of so many.</summary>
    protected void DrawOrder(bool costs = true)
    {
        slider.Draw();
        Box.Draw();
        btnTrain.Draw();
        trainTime.Draw();
        owned.Draw();
        if (!costs) return;
        foreach (var part in price) part.Draw();
    }

    /// <summary>Counts have changed. What the player has chosen stays, as far as it is still possible.</summary>
    public override void UpdateData()
    {
        if (troopInfo == null) return;
        troopInfo = Record(troopInfo.typeId) ?? troopInfo;
        ShowOwned();
        if (!IsWriting) Refresh();
    }

    /// <summary>A number that is just being written is left alone. What has changed meanwhile is shown afterwards.</summary>
    private bool IsWriting => InputText.GetActiveTarget() == Box;

    /// <summary>Troops come and go, the stores change, and with them how many can be ordered; what made training faster may end.</summary>
    protected override object?[] Now =>
        troopInfo is { typeId: var type } && !IsWriting ? [Record(type)?.owned, Most(type), Seconds(type, 1000), .. Needs(type)] : [];

    private Requirement[] Needs(int type) => Utility.Instance.checkreq(Kind, type, 1);

    protected override void ShowNow()
    {
        if (troopInfo is not { } troop || IsWriting) return;
        reqCon.showRequire(Needs(troop.typeId), true);
        UpdateData();
    }

    protected virtual void Refresh()
    {
        var most = Most(troopInfo!.typeId);
        ShowCount(most, chosen ?? most);
    }

    protected void Train()
    {
        Count.EndWriting();
        if (troopInfo == null || Count.Value <= 0) return;
        Order(troopInfo.typeId, (int)Count.Value, static () =>
        {
            MenuMgr.Instance.OnTrain();
            MenuMgr.Instance.UpdateTrainProgress();
        });
    }

    public override void Update()
    {
        if (Count.Value != trainNum) ShowTime();
        reqCon.scroll?.ForceUpdate();
    }

    public void Clear() => reqCon.Clear();

    public override void DrawBackground() => propertyBack?.Draw();
}
