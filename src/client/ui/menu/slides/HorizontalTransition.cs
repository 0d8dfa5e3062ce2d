namespace Highmarch.Client;

/// <summary>
/// Lets the player swipe between neighbouring records: copies of the view show the previous, the current and the next one side by side.
/// The owner moves <see cref="Current"/> with the finger, then on to <see cref="CalculateDestination"/>, and finishes.
/// </summary>
public class HorizontalTransition
{
    private UIObject? obj;
    private float current, interval;
    private UIObject?[]? objects;
    private object?[]? datas;
    private bool isWorking;

    /// <summary>The part of a page that a swipe must pass to reach the neighbour.</summary>
    public float trasitionFactor = 0.2f;

    /// <summary>From -1, the previous record in place, to 1, the next one in place; beyond, it begins again at the other side.</summary>
    public float Current
    {
        get => current;
        set
        {
            while (value > 1) value -= 2;
            while (value < -1) value += 2;
            current = value;
        }
    }

    public void Init() => isWorking = false;

    /// <summary>Shows three neighbouring records side by side; null where there is none.</summary>
    public void Begin(UIObject? obj, int interval, object?[]? datas)
    {
        if (obj == null || datas == null) return;
        isWorking = true;
        SetObject(obj, interval, datas);
        obj.SetVisible(false);
    }

    public void SetObject(UIObject? obj, int interval, object?[]? datas)
    {
        if (obj == null || datas == null) return;
        DestroyObjects();
        (this.obj, this.interval, this.datas) = (obj, interval, datas);
        CreateObjects();
        for (var i = 0; i < objects!.Length; i++)
        {
            if (i >= datas.Length || datas[i] is not { } data) Drop(i);
            else
            {
                objects[i]!.Init();
                objects[i]!.SetUIData(data);
            }
        }
    }

    public void CreateObjects()
    {
        objects = new UIObject[3];
        for (var i = 0; i < objects.Length; i++)
        {
            var copy = obj!.Object.Copy(obj.Object.Parent).Get<UIObject>()!;
            copy.SetVisible(true);
            copy.rect.X = -1000;
            (copy.alphaEnable, copy.alpha) = (true, 1);
            objects[i] = copy;
        }
    }

    public bool IsValid() => isWorking && datas != null && obj is { Alive: true } && objects != null && interval > 0 && current is >= -1 and <= 1;

    public void Update()
    {
        if (!IsValid()) return;
        for (var k = -1; k <= 1; k++)
        {
            if (GetObject(k) is not { } copy) continue;
            copy.rect.X = (k - current) * interval + obj!.rect.X;
            copy.alpha = (0.5f - Math.Abs(k - current)) * 2;
            copy.Update();
        }
    }

    public void Draw()
    {
        if (!IsValid()) return;
        foreach (var copy in objects!) copy?.Draw();
    }

    /// <summary>The copy for the previous (-1), current (0) or next (1) record.</summary>
    public UIObject? GetObject(int i) => objects != null && i is >= -1 and <= 1 ? objects[i + 1] : null;

    /// <summary>Where a swipe that is let go at a position comes to rest.</summary>
    public int CalculateDestination(float c)
    {
        if (datas == null) return 0;
        if (datas[0] != null && c < -trasitionFactor) return -1;
        return datas[2] != null && c >= trasitionFactor ? 1 : 0;
    }

    public void Finish()
    {
        if (!isWorking) return;
        isWorking = false;
        DestroyObjects();
        obj?.SetVisible(true);
    }

    public void DestroyObjects()
    {
        for (var i = 0; i < objects?.Length; i++) Drop(i);
    }

    public void OnPopOver() => DestroyObjects();

    private void Drop(int i)
    {
        if (objects![i] is not { } copy) return;
        copy.OnPopOver();
        UIObject.TryDestroy(copy);
        objects[i] = null;
    }
}
