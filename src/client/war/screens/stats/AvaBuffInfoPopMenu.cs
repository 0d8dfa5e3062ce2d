/*
 * Shows a pop-up list with one AvaBuffInfoItem row for each kind that AvaBoosts names. Init does
 * all the filling; after that Update and DrawItem only pass the frame on to the list, and
 * OnPopOver clears it.
 */
namespace Highmarch.Client;

/// <summary>Where the alliance's boosts come from.</summary>
public sealed class AvaBuffInfoPopMenu : PopMenu
{
    public Label line = null!;
    public ScrollList scrollList = null!;
    public AvaBuffInfoItem itemTemplate = null!;

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = close;
        line.setBackground("between line", TextureType.DECORATION);
        title?.txt = Datas.getArString("AVA.stats_YourAllianceBuffInfo");
        scrollList.Init(itemTemplate);
        // Rows are a snapshot of the boosts at Init, with the percentages already turned to text,
        // so a later change does not reach an open menu.
        scrollList.SetData(AvaBoosts.Kinds().Select(kind =>
        {
            var boosts = AvaBoosts.Own(kind);
            return new AvaBuffInfoItem.DataStruct(kind.ICON, AvaBoosts.Text(boosts.Skills), AvaBoosts.Text(boosts.Tiles));
        }).ToList());
        scrollList.ResetPos();
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        line.Draw();
        scrollList.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollList.Clear();
    }
}
