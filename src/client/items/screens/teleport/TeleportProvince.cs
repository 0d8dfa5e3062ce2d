/*
 * Lets the player pick a province from a list and move his city there with a Wandering Star. Init
 * builds the provinces once from the game data, and OnPush chooses the first and fills the list. A
 * press on a row comes back through handleItemAction to Select, which keeps one province marked.
 * Submit asks for consent, and only then does MyItems make the move.
 */
namespace Highmarch.Client;

/// <summary>The player chooses the province to which his city moves.</summary>
public sealed class TeleportProvince : PopMenu, IEventHandler
{
    /// <summary>
    /// A class, so the list rows hold the same objects as this screen: a flag changed in Select
    /// shows in the row without a new SetData.
    /// </summary>
    public sealed class Province
    {
        public int id;
        public string name = "";
        public bool selected;
    }

    public ScrollList provinceList = null!;
    public ProvinceItem provinceTemplate = null!;
    public Button btnSubmit = null!, btnCancel = null!;
    public Label icon = null!, curProvince = null!, newProvince = null!, line = null!;

    private Province[] provinceData = [];
    /// <summary>
    /// Null until a province is chosen; otherwise it is the one whose selected flag is set. Change
    /// it only through Select, or the ticks and the choice drift apart.
    /// </summary>
    private Province? selectedProvince;

    public override void Init()
    {
        base.Init();
        // The number follows the first letter of the key: "p7" gives id 7, while the name is
        // looked up with the whole key, as provinceName.p7. A missing table gives an empty list.
        provinceData = [.. (Datas.Instance.provinceNames() ?? [])
            .Select(province => new Province { id = _Global.INT32(province.Key[1..]), name = Datas.getArString("provinceName." + province.Key) })];
        selectedProvince = null;
        provinceTemplate.Init();
        // Presses on the rows reach handleItemAction by way of this delegate.
        provinceList.itemDelegate = this;
        provinceList.Init(provinceTemplate);
        btnSubmit.txt = Datas.getArString("Common.Submit");
        btnCancel.txt = Datas.getArString("Common.Cancel_Button");
        newProvince.txt = Datas.getArString("Common.NewProvince");
        title?.txt = Datas.getArString("itemName.i911");
        (icon.useTile, icon.tile) = (true, TextureMgr.Instance.LoadTileOfItem(Constant.ItemId.WanderingStar));
        btnCancel.OnClick = () => MenuMgr.Instance.PopMenu(nameof(TeleportProvince));
        btnSubmit.OnClick = Submit;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var city = GameMain.Instance.GetCityInfo(GameMain.Instance.getCurCityId());
        curProvince.txt = $"{Datas.getArString("Common.CurrentProvince")}: {Datas.getArString("provinceName.p" + _Global.GetString(city?["a4"]))}";
        // Each push starts again from the first province, whatever was chosen before and wherever
        // the city stands. With no provinces the choice stays null, and the button below is turned
        // off.
        if (provinceData.Length > 0) Select(provinceData[0]);
        btnSubmit.EnableBlueButton(selectedProvince != null);
        provinceList.SetData(provinceData);
        provinceList.ResetPos();
    }

    /// <summary>
    /// Other actions, and a press on a row without a province, are ignored.
    /// </summary>
    public void handleItemAction(string action, object? param)
    {
        if (action == ProvinceItem.Chosen && param is Province province) Select(province);
    }

    /// <summary>
    /// The old mark is cleared before the new one is set. In this order, choosing the same province
    /// twice leaves it marked; the other way round it would lose its tick.
    /// </summary>
    private void Select(Province province)
    {
        selectedProvince?.selected = false;
        selectedProvince = province;
        province.selected = true;
    }

    /// <summary>
    /// Holds the province in a local, so the name in the question and the id in the move belong
    /// together even if the choice changes before the answer.
    /// </summary>
    private void Submit()
    {
        if (selectedProvince is not { } province) return;
        MenuMgr.Instance.Ask(new($"{Datas.getArString("Teleport.TeleportConfirm")}\n{province.name}",
            () => MyItems.Instance.useTeleportProvinceDo(Constant.ItemId.WanderingStar, province.id)) { Shape = QuestionShape.Middle });
    }

    public override void Update()
    {
        base.Update();
        provinceList.Update();
    }

    public override void DrawItem()
    {
        icon.Draw();
        curProvince.Draw();
        line.Draw();
        newProvince.Draw();
        provinceList.Draw();
        btnSubmit.Draw();
        btnCancel.Draw();
    }

    /// <summary>
    /// Clears the rows before the base class finishes closing the menu.
    /// </summary>
    public override void OnPopOver()
    {
        provinceList.Clear();
        base.OnPopOver();
    }
}
