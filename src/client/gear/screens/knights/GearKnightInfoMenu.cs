using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A knight: his numbers, his experience, and each piece that he wears.</summary>
public sealed class GearKnightInfoMenu : UIObject, IEventHandler
{
    /// <summary>From weapon to ring, as the blacksmith lists them.</summary>
    private static readonly int[] positions = [1, 4, 3, 5, 2, 6];

    public Label back = null!;
    public KnightPhoto photo = null!;
    public ProgressBarWithBg knightExpProgress = null!;
    public Button gotoExpBtn = null!;
    public ScrollView scrollView = null!;
    public KnightInfoEquipItem[] equipItems = [];
    public GearInformationTip tip = null!;

    /// <summary>Tells of a piece; null in copies of this page that show no knight.</summary>
    private PieceTip? pieceTip;
    private Knight? knight;

    public override void Init()
    {
        base.Init();
        photo.Init();
        knightExpProgress.Init();
        knightExpProgress.thumb.Background = TextureMgr.Instance.LoadTexture("payment_Progressbar_Orange", TextureType.DECORATION);
        gotoExpBtn.txt = Datas.getArString("Common.PlusExp_button");
        gotoExpBtn.OnClick = () => GenExpBoostMenu.Open(knight?.KnightID ?? 0);
        pieceTip = new(tip);
        scrollView.clearUIObject(false, false);     // a copy brings its rows along, and they are its own
        scrollView.Init();
        for (var i = 0; i < equipItems.Length; i++)
        {
            equipItems[i].handlerDelegate = this;
            equipItems[i].Init();
            equipItems[i].SetIndexInList(i);
            scrollView.addUIObject(equipItems[i]);
        }
        scrollView.AutoLayout();
        scrollView.MoveToTop();
    }

    [Live]
    public Knight? Data
    {
        get => knight;
        set
        {
            if (value == null) return;
            knight = value;
            photo.ShowMine(value);
            var learned = General.Instance.calcExpLvl(_Global.GetString(value.KnightID));
            knightExpProgress.SetValue(learned[0], learned[^1]);
            for (var i = 0; i < equipItems.Length; i++) equipItems[i].SetRowData(value.GetArm(positions[i]));
        }
    }

    public override void SetUIData(object? data) => Data = data as Knight;

    public void handleItemAction(string action, object? param) => pieceTip?.HandleItemAction(action, param);

    /// <summary>Whether the tip of a piece is open and covers what lies below.</summary>
    public bool IsTipOpen => pieceTip?.IsOpen == true;
    public void CloseTip() => pieceTip?.Close();
    public bool TakesBackKey() => pieceTip?.TakesBackKey() == true;

    public override void Update()
    {
        scrollView.Update();
        pieceTip?.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        scrollView.Draw();
        back.Draw();
        photo.Draw();
        knightExpProgress.Draw();
        gotoExpBtn.Draw();
        pieceTip?.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        pieceTip?.OnPopOver();
        scrollView.clearUIObject(false, false);
    }
}
