/*
 * Gives several resources to the alliance in one request. RefreshMenu starts an empty
 * donateResData and builds a row for each resource; the rows report to OnItemValueChange, which
 * stores the amount and lets UpdateButton work out the points. handleClick sends the whole of
 * donateResData, and its callback runs RefreshMenu again.
 */
namespace Highmarch.Client;

/// <summary>Goods for the alliance: a slider for each, and one button for all of them.</summary>
public sealed class DonateResMenu : PopMenu
{
    public Label line = null!, allianceApTxt = null!, allianceApDesc = null!, personalApTxt = null!, personalApDesc = null!;
    public ScrollList itemList = null!;
    public DonateResItem donateResItem = null!;
    public Button donateBtn = null!;

    private AvaDonateResource donateResData = new();
    /// <summary>
    /// False while a slider is held, which stops the list's updates in Update for that time.
    /// </summary>
    private bool isUpdateList = true;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Alliance.info_dummy_alliancedonationtitle");
        line.setBackground("between line", TextureType.DECORATION);
        allianceApTxt.setBackground("AP_icon", TextureType.DECORATION);
        personalApTxt.setBackground("HP_icon", TextureType.DECORATION);
        (allianceApDesc.txt, personalApDesc.txt, donateBtn.txt) = (Datas.getArString("Alliance.info_dummy_alliancedonation_alliancepointsgained"),
            Datas.getArString("Alliance.info_dummy_alliancedonation_honorpointsgained"), Datas.getArString("Alliance.info_dummy_alliancedonation_donatebtn"));
        donateBtn.OnClick = handleClick;
        itemList.Init(donateResItem);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Set again at each opening, in case the menu was left while a slider was held.
        isUpdateList = true;
        RefreshMenu();
    }

    private void RefreshMenu()
    {
        // The new rows begin at 0, so the amounts must begin at 0 with them; what was just given
        // can't be sent again by the next click.
        donateResData = new();
        var player = GameMain.Ava.Player;
        // The place in the array is the resource's type, from 0 for gold to 4 for ore, and must
        // match the cases in OnItemValueChange. The methods themselves are passed, not their
        // results, so a row asks for the limit anew each time.
        Func<long>[] limits = [player.MaxDonateGold, player.MaxDonateFood, player.MaxDonateWood, player.MaxDonateStone, player.MaxDonateOre];
        itemList.SetData(limits
            .Select((limit, type) => new DonateResItem.DataStruct(type, limit, AvaDonateResource.DonateUnit(type), OnItemValueChange, held => isUpdateList = !held))
            .ToList());
        itemList.MoveToTop();
        UpdateButton();
    }

    private void OnItemValueChange(int resType, long v)
    {
        // v is the row's whole amount in goods, not a change, so it replaces the former one.
        switch (resType)
        {
            case 0: donateResData.Glod = v; break;
            case 1: donateResData.Food = v; break;
            case 2: donateResData.Wood = v; break;
            case 3: donateResData.Stone = v; break;
            case 4: donateResData.Ore = v; break;
        }
        UpdateButton();
    }

    private void UpdateButton()
    {
        allianceApTxt.txt = personalApTxt.txt = _Global.NumFormat(donateResData.ToAp());
        // The goods must be worth at least 1 point together; a single resource need not reach that
        // alone.
        donateBtn.EnableBlueButton(donateResData.ToAp() >= 1);
    }

    private void handleClick()
    {
        if (!AllianceGifts.CanDonate()) return;
        // Prepared before the request goes out, but called only in the callback.
        var thank = AllianceGifts.Thanks();
        GameMain.Ava.Player.DonateResource(GameMain.Instance.getCurCityId(), donateResData, () =>
        {
            RefreshMenu();
            thank();
            UpdateSeed.Instance.update_seed_ajax();
        });
    }

    public override void Update()
    {
        base.Update();
        // Only the list stands still while a slider is held; the base menu goes on updating.
        if (isUpdateList) itemList.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[line, itemList, allianceApDesc, allianceApTxt, personalApDesc, personalApTxt, donateBtn]) part.Draw();
    }

    public override void OnPopOver()
    {
        itemList.Clear();
        base.OnPopOver();
    }
}
