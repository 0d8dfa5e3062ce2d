/*
 * Shows a single march: its general's picture, some lines of text and a list of heroes and troops.
 * SetUIData picks one of two Show methods by the type of the march, and both end in List, which
 * sets the picture and the rows. As the same labels serve both kinds, each Show must set the
 * visibility and place of whatever the other one changes. The way back runs through OnGoBack,
 * which the owner sets.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Who is in a march that stands at the outpost, or in one of the war.</summary>
public sealed class OutpostTroopsMarchInfo : UIObject
{
    public Button btnBack = null!;
    public Label lbFrame = null!, lbTarget = null!, lbKnight = null!, lbState = null!, lbType = null!,
        lbOwnder = null!, lbTileType = null!, lbKnightIcon = null!, lbSeparator = null!;
    public ScrollList scrollList = null!;
    public OutpostTroopItem listItem = null!;

    public Action? OnGoBack;

    public override void Init()
    {
        base.Init();
        btnBack.setNorAndActBG("button_back2_normal", "button_back2_down");
        btnBack.OnClick = () => OnGoBack?.Invoke();
        lbFrame.setBackground("square_black", TextureType.DECORATION);
        lbSeparator.setBackground("between line", TextureType.DECORATION);
        scrollList.Init(listItem);
    }

    public override void SetUIData(object? data)
    {
        base.SetUIData(data);
        // Data of any other type leaves the page as it was.
        if (data is Models.OutpostTroopsDeployment.MarchData sent) Show(sent);
        else if (data is AvaBaseMarch march) Show(march);
    }

    private void Show(Models.OutpostTroopsDeployment.MarchData march)
    {
        // Only the general is named for a march at the outpost, so the lines left by a march of
        // the war are hidden.
        foreach (var label in (Label[])[lbTarget, lbState, lbType, lbOwnder, lbTileType]) label.SetVisible(false);
        Say(lbKnight, "Common.General", march.knightShowName);
        // Centres the name on the picture: a picture at 40 with height 90 and a label of height 30
        // give 40 + 60 / 2 = 70.
        lbKnight.rect.Y = lbKnightIcon.rect.Y + (lbKnightIcon.rect.Height - lbKnight.rect.Height) / 2;       // it stands alone
        // Without heroData, which comes only with the reply to viewMarch, the list is empty.
        List(march.knightTexName, march.heroData == null ? [] : RallyMarchInfo.Who(march.heroData));
    }

    private void Show(AvaBaseMarch march)
    {
        lbTarget.txt = $"{march.GetTypeString()} {march.GetTileCoordStr}";
        // Set by hand, because this line has no caption and doesn't go through Say.
        lbTarget.SetVisible(true);
        Say(lbKnight, "Common.General", march.KnightShowName);
        // Undoes the centring of the other Show. The step between type and state is repeated on
        // the far side of type: type at 130 and state at 160 put the name at 2 * 130 - 160 = 100.
        lbKnight.rect.Y = 2 * lbType.rect.Y - lbState.rect.Y;       // the first of the lines
        Say(lbState, "Common.Status", march.GetStatusString(false));
        Say(lbType, "Common.Type", march.GetTypeString());
        Say(lbOwnder, "Common.Owner", march.FromPlayerName);
        Say(lbTileType, "Common.TileType", Datas.getArString(AvaUtility.GetTileNameKey(march.TargetTileType)));
        // Heroes go in as id strings and troops as TroopInfo, the two forms OutpostTroopItem can
        // tell apart; heroes come first.
        List(OutpostTroopsMovementListItem.PictureOf(march),
            [.. march.HeroList.Select(hero => _Global.GetString(hero.heroId)), .. march.ReturnUnitList.Select(unit => Barracks.Instance.creatTroopInfo(unit.unitId, unit.count))]);
    }

    private static void Say(Label label, string caption, string value)
    {
        // An empty value is replaced by the word for none, so no caption stands without an answer.
        // Say also makes the label visible again after the other Show has hidden it.
        label.txt = $"{Datas.getArString(caption)}: {(value == "" ? Datas.getArString("Common.None") : value)}";
        label.SetVisible(true);
    }

    private void List(string picture, List<object> who)
    {
        (lbKnightIcon.useTile, lbKnightIcon.tile) = (true, TextureMgr.Instance.GeneralSpt.GetTile(picture));
        scrollList.SetData(who);
        // The rows belong to another march now, so the old scroll position no longer fits.
        scrollList.ResetPos();
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        lbFrame.Draw();
        btnBack.Draw();
        lbTarget.Draw();
        lbKnight.Draw();
        lbState.Draw();
        lbType.Draw();
        lbOwnder.Draw();
        lbTileType.Draw();
        lbKnightIcon.Draw();
        lbSeparator.Draw();
        scrollList.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollList.Clear();
        scrollList.ResetPos();
    }
}
