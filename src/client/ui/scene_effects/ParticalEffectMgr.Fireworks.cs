using Highmarch.Engine;

namespace Highmarch.Client;

// Fireworks over the city: one that a chat message starts, and a series of shows at the festival.
public sealed partial class ParticalEffectMgr
{
    /// <summary>Seconds between two shows, the number of shows, and how long they last.</summary>
    private const int gapFirework = 3600, times = 25, ShowTime = 60, LastShowTime = 300;

    private bool isPlayChatFirework, isPlayFestivalFirework, isFireworkExpire;
    private long chatFireworkStartTime, fireworkStartTime, curFireworkTime, nexFireworkTime;
    private int fireworkIndex, fireworkPlayingTime;

    /// <summary>When the first show of the festival begins.</summary>
    public void setFireworkStartTime(long startTime) => fireworkStartTime = startTime;

    private bool IsCityInFront => curSceneLevel == GameMain.CITY_SCENCE_LEVEL && cityTrans != null;

    /// <summary>Something hid the firework, or its scene was unloaded.</summary>
    private bool IsFireworkLost => firework is not { Alive: true, Active: true };

    /// <summary>Finds the show that is on, or was on last.</summary>
    private void calculateFireworkPara()
    {
        var passed = Math.Clamp((Now - fireworkStartTime) / gapFirework, 0, times);
        fireworkIndex = (int)passed;
        curFireworkTime = fireworkStartTime + Math.Min(passed, times - 1) * gapFirework;
        nexFireworkTime = curFireworkTime + gapFirework;
        fireworkPlayingTime = fireworkIndex == times - 1 ? LastShowTime : ShowTime;
        isFireworkExpire = Now > fireworkStartTime + fireworkPlayingTime + (times - 1) * gapFirework;
    }

    private void PlayChatFirework()
    {
        if (isPlayFestivalFirework || isPlayChatFirework || !IsCityInFront) return;
        (isPlayChatFirework, chatFireworkStartTime) = (true, Now);
        playFireworkEffect("normalFirework");
    }

    private void UpdateChatFirework()
    {
        if (!isPlayChatFirework || !IsCityInFront || Now <= chatFireworkStartTime + ShowTime) return;
        if (!isPlayFestivalFirework) StopFirework();
        isPlayChatFirework = false;
    }

    private void UpdateFestivalFirework()
    {
        if (isFireworkExpire || !IsCityInFront || Now < curFireworkTime) return;
        if (Now > curFireworkTime + fireworkPlayingTime)
        {
            if (Now >= nexFireworkTime) calculateFireworkPara();
            else if (isPlayFestivalFirework)
            {
                StopFirework();
                isPlayFestivalFirework = false;
            }
        }
        else if (!isPlayFestivalFirework || IsFireworkLost)
        {
            playFireworkEffect(fireworkIndex == times - 1 ? "normalFirework" : "festivalFirework");
            isPlayFestivalFirework = true;
        }
    }

    private void playFireworkEffect(string kind)
    {
        if (Ready(ref firework, FireworkTemplate) is not { } show || cityTrans is not { } city) return;
        show.Attach(city, Keep.Local);
        show.Active = true;
        show.Send(StateMessage, kind);
    }

    private void StopFirework() => firework?.Send(StateMessage, "off");
}
