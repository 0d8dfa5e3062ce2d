using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Lets the texts of widgets sweep between two colours.</summary>
public sealed partial class FlashAnimation
{
    private readonly List<FlashData> flashList = [], freeList = [];

    /// <summary>Lets a text sweep between the colours: frameCnt sweeps a second, for circleCnt seconds; -1 goes on without end. One that runs begins anew.</summary>
    public void StartFlash(SimpleUIObj obj, Color col1, Color col2, int frameCnt, int circleCnt)
    {
        var data = flashList.Find(it => it.obj == obj);
        if (data == null)
        {
            data = freeList.Find(it => it.obj == obj) ?? new();
            freeList.Remove(data);
            flashList.Add(data);
        }
        (data.obj, data.col1, data.col2, data.frameCnt, data.circleCnt) = (obj, col1, col2, frameCnt, circleCnt);
        data.Reset();
    }

    /// <summary>Ends the sweeping; the text keeps the first colour.</summary>
    public void StopFlash(SimpleUIObj obj)
    {
        foreach (var data in flashList)
        {
            if (data.obj != obj) continue;
            data.Stop();
            freeList.Add(data);
        }
        flashList.RemoveAll(it => it.obj == obj);
    }

    /// <summary>To be called once a frame.</summary>
    public void Update()
    {
        if (flashList.Count == 0) return;
        foreach (var data in flashList)
        {
            data.Update();
            if (data.IsFinish) freeList.Add(data);
        }
        flashList.RemoveAll(static it => it.IsFinish);
    }

    /// <summary>Forgets all, and leaves the texts as they are.</summary>
    public void Clear()
    {
        flashList.Clear();
        freeList.Clear();
    }

    public static void SetUIObjectColor(SimpleUIObj obj, Color c)
    {
        if (obj.mystyle.Normal.TextColor != c) obj.mystyle.Normal.TextColor = c;
    }

    public static Color InterpolationColor(Color col1, Color col2, float factor) => Color.Lerp(col1, col2, factor);
}
