using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A bar with a marker for each milestone on it.</summary>
public sealed class MilestoneBar : UIObject
{
    public PercentBar percentBar = null!;
    public SpendNGetGraduation graduationTemplate = null!;

    private readonly List<SpendNGetGraduation> graduations = [];

    /// <summary>Begins empty, until it is told something.</summary>
    public override void Init() => Show(0, 1, []);

    /// <summary>The milestones stand where they lie between 0 and the end, unless they are told their places.</summary>
    public void Show(float current, float max, IReadOnlyList<int> milestones, Func<int, float>? place = null)
    {
        Clear();
        percentBar.Init(current, Math.Max(1, max));
        var inner = percentBar.ThumbOuterRect;
        for (var i = 0; i < milestones.Count; i++)
        {
            var mark = Copies.Of(graduationTemplate);
            var part = place?.Invoke(i) ?? (max > 0 ? milestones[i] / max : 0);
            mark.setXY(inner.X + part * inner.Width - mark.offset.X, percentBar.rect.Y - mark.offset.Y - (mark.graduationHeight - percentBar.rect.Height) / 2);
            mark.Init();
            mark.SetData(i, milestones[i]);
            graduations.Add(mark);
        }
    }

    public void Clear()
    {
        foreach (var mark in graduations) TryDestroy(mark);
        graduations.Clear();
    }

    /// <summary>Draws the bar with its markers, of which the first lies on top.</summary>
    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        percentBar.Draw();
        for (var i = graduations.Count - 1; i >= 0; i--) graduations[i].Draw();
        Gui.Current.EndGroup();
    }
}
