/*
 * Shows the base skills of gear in a list, under a help text chosen by the page that opened the
 * menu. Init prepares the head and the column headings. OnPush then stores the menu type, lets
 * AutoLayout place everything by the height of the text, and fills the list. OnPopOver destroys
 * the copied head, so the next Init makes another.
 */
namespace Highmarch.Client;

/// <summary>All skills that gear can have, with a word about the page that asked.</summary>
public sealed class SkillInformationMenu : WYXMenu
{
    /// <summary>
    /// The order counts, because OnPush also takes a plain number: 0 is Knight, 1 is Grade and 2 is
    /// Strenthen.
    /// </summary>
    public enum MenuType { Knight, Grade, Strenthen }

    private const int Gap = 30, HeadHeight = 86;

    public ScrollList view = null!;
    public MenuHead baseMenuHead = null!;
    public SkillInformationItem item = null!;
    public Label attribute = null!, benifit = null!, type = null!, description = null!;

    private MenuHead? mMenuHead;
    private MenuType menuType;

    public override void Init()
    {
        base.Init();
        // A head that is still alive is used again; a second copy would leave the first one
        // behind.
        if (mMenuHead is not { Alive: true }) mMenuHead = Copies.Of(baseMenuHead);
        mMenuHead.Init();
        mMenuHead.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
        mMenuHead.setTitle(Datas.getArString("Gear.EquipmentAttributeTitle"));
        attribute.txt = Datas.getArString("Gear.AttributeIcon");
        benifit.txt = Datas.getArString("Gear.BenefitTroops");
        type.txt = Datas.getArString("Gear.AttributeType");
        canBeBottom = true;
    }

    /// <summary>Takes a <see cref="MenuType"/>, or its number.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuType = param is MenuType told ? told : (MenuType)_Global.INT32(param);
        bgStartY = HeadHeight;
        // Needs menuType, which picks the text, and runs before the list is filled so that the
        // list already has its final height.
        AutoLayout();
        view.Init(item);
        view.SetData(GameMain.GdsManager.GetGds<GDS_GearSkill>()?.GetBaseSkills() ?? []);
        view.MoveToTop();
    }

    /// <summary>Puts the list below the text and gives it all the room that is left.</summary>
    public void AutoLayout()
    {
        description.txt = menuType switch
        {
            MenuType.Strenthen => Datas.getArString("IngameHelp.Gear_Text4"),
            MenuType.Grade => Datas.getArString("IngameHelp.Gear_Text3"),
            _ => Datas.getArString("IngameHelp.Gear_Text1") + "\n\n" + Datas.getArString("IngameHelp.Gear_Text2"),
        };
        // The height is measured after the text is set and stored before Bottom is read, since the
        // places below follow from it.
        description.rect.Height = description.GetTxtHeight();
        var y = description.rect.Bottom + Gap;
        foreach (var head in (Label[])[attribute, benifit, type]) head.rect.Y = y;
        // The list ends at 960 whatever the text's length. If the text ends at 300, the headings
        // stand at 330; with a heading 30 high the list starts at 370 and is 590 high.
        view.rect.Y = y + attribute.GetTxtHeight() + 10;
        view.rect.Height = 960 - view.rect.Y;
    }

    public override void Update()
    {
        base.Update();
        mMenuHead?.Update();
        view.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        mMenuHead?.Draw();
        foreach (var label in (ReadOnlySpan<Label>)[description, attribute, benifit, type]) label.Draw();
        view.Draw();
    }

    public override void OnPopOver()
    {
        view.Clear();
        TryDestroy(mMenuHead);
        mMenuHead = null;
        base.OnPopOver();
    }
}
