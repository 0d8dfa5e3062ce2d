using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A chest that stirs, opens, and stirs again. Its owner calls <see cref="Init"/>, <see cref="Draw"/> and
/// <see cref="Update"/> on it as a <see cref="BoxAnimation"/>; a container does not.
/// </summary>
public class BoxAnimation : UIObject
{
    public Label boxClosed = null!, boxOpened = null!, boxFlash = null!, description = null!;
    /// <summary>Where the chest starts, where it opens, and where it is drawn to then.</summary>
    public int originalBoxX, originalBoxY, originalBoxW, originalBoxH;
    public int newBoxX, newBoxY, newBoxW, newBoxH;
    public int expandBoxX, expandBoxY, expandBoxW, expandBoxH;
    /// <summary>How many seconds and steps each of the chest's two ways takes.</summary>
    public float duration = 1;
    public int frameNum = 5;

    private IEventHandler? eventHandler;
    private bool isPlay, isExpand;
    private int counter;
    private float timer;

    private RectF Original => new(originalBoxX, originalBoxY, originalBoxW, originalBoxH);
    private RectF New => new(newBoxX, newBoxY, newBoxW, newBoxH);
    private RectF Expanded => new(expandBoxX, expandBoxY, expandBoxW, expandBoxH);

    public void Init(IEventHandler handler)
    {
        foreach (var label in (Label[])[boxClosed, boxOpened, boxFlash, description]) label.Init();
        eventHandler = handler;
    }

    public void resetState()
    {
        (boxClosed.rect, boxOpened.rect) = (Original, New);
        (isPlay, isExpand, counter) = (false, false, 0);
        boxClosed.SetVisible(true);
        boxOpened.SetVisible(false);
        boxFlash.SetVisible(false);
        description.txt = Datas.getArString("Common.HaHa");
    }

    public void playAnimation() => isPlay = true;
    public void useStake() => boxFlash.SetVisible(true);

    public new void Draw()
    {
        Gui.Current.BeginGroup(rect);
        boxClosed.Draw();
        boxOpened.Draw();
        boxFlash.Draw();
        description.Draw();
        Gui.Current.EndGroup();
    }

    public new void Update()
    {
        if (!isPlay || (timer += Stage.Current.Clock.Delta) < duration / frameNum) return;
        timer = 0;
        counter++;
        if (counter <= frameNum)
        {
            if (isExpand) boxOpened.rect = Stepped(New, Expanded);
            else boxClosed.rect = Stepped(Original, New);
        }
        else if (!isExpand)
        {
            boxOpened.SetVisible(true);
            boxClosed.SetVisible(false);
            (counter, isExpand) = (0, true);
        }
        else
        {
            (boxOpened.rect, isPlay) = (Original, false);
            description.txt = Datas.getArString("Common.Heihei");
            eventHandler?.handleItemAction("boxAnimationFinish", null);
        }
    }

    /// <summary>In whole units a step, and away from the next place: the chest takes a run before it jumps there.</summary>
    private RectF Stepped(RectF from, RectF to)
    {
        return new(At(from.X, to.X), At(from.Y, to.Y), At(from.Width, to.Width), At(from.Height, to.Height));

        float At(float a, float b) => a + (int)((a - b) / frameNum) * counter;
    }
}
