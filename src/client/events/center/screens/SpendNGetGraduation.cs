using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A milestone on a bar: a tick with a bubble above and the number below.</summary>
public sealed class SpendNGetGraduation : UIObject
{
    public SimpleLabel bubbleBox = new(), rewardTip = new(), bubbleArrow = new(), graduation = new(), numberLabel = new();
    /// <summary>The point of the marker that lies on the bar.</summary>
    public Vector2 offset;
    public string rewardTipKey = "SpendCurrency.Reward";
    /// <summary>Each second number stands so much higher, or neighbours would overlap.</summary>
    public float folatY;

    public float graduationHeight => graduation.rect.Height;

    public override void Init()
    {
        bubbleBox.setBackground("Login_bubble", TextureType.BACKGROUND);
        bubbleArrow.setBackground("Login_bubbleArrow", TextureType.BACKGROUND);
        graduation.setBackground("Graduation", TextureType.DECORATION);
    }

    public void SetData(int index, int number)
    {
        bubbleBox.rect = bubbleBox.rect with { X = 0, Y = 0, Width = rect.Width };
        rewardTip.rect = bubbleBox.rect;
        rewardTip.txt = Datas.GetFormattedString(rewardTipKey, index + 1);
        bubbleArrow.rect = bubbleArrow.rect with { X = offset.X - bubbleArrow.rect.Width / 2, Y = offset.Y - bubbleArrow.rect.Height };
        graduation.rect = graduation.rect with { X = offset.X - graduation.rect.Width / 2, Y = offset.Y };
        numberLabel.rect = numberLabel.rect with { X = offset.X - numberLabel.rect.Width / 2, Y = offset.Y + graduation.rect.Height - (index % 2 == 1 ? folatY : 0) };
        numberLabel.txt = _Global.NumFormat(number);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        bubbleArrow.Draw();
        bubbleBox.Draw();
        rewardTip.Draw();
        graduation.Draw();
        numberLabel.Draw();
        Gui.Current.EndGroup();
    }
}
