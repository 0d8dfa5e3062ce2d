using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Flashes a number of times: from one alpha to another and back. Who waits for the end asks its <see cref="Screenplay"/>.</summary>
public sealed class FlashLabel : Label
{
    private IComposedScreenplay? screenplays;
    private FlashScreenplay? flashScreenplay;
    private int times;

    public IComposedScreenplay? Screenplay => screenplays;
    public float From { get; set; }
    public float To { get; set; }
    /// <summary>How fast it flashes: at pi a flash lasts a second.</summary>
    public float Accelerate { get; set; } = MathF.PI;
    /// <summary>Whether it flashes without end.</summary>
    public bool IsLoop { get; set; }

    [Live]
    public int Times
    {
        get => times;
        set
        {
            if (screenplays == null || flashScreenplay == null) return;
            times = value;
            screenplays.Clear();
            for (var i = 0; i < times; i++) screenplays.Add(flashScreenplay);
        }
    }

    public override void Init()
    {
        base.Init();
        (screenplays, flashScreenplay, times) = (new(this), new(), 0);
        (alphaEnable, Accelerate) = (true, MathF.PI);
    }

    public void Begin(float from, float to, int times)
    {
        (From, To, Times) = (from, to, times);
        Begin();
    }

    /// <summary>Begins to flash. Nothing happens without a number of flashes, or with alphas outside of 0 to 1.</summary>
    public void Begin()
    {
        if (From is >= 0 and <= 1 && To is >= 0 and <= 1 && times > 0) screenplays?.Begin(0, 0, Accelerate, IsLoop);
    }

    public override void Update()
    {
        base.Update();
        if (screenplays == null) return;
        screenplays.Update();
        alpha = From + screenplays.data.S * (To - From);
    }
}
