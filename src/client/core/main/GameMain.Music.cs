/*
 * Starts the music of a scene and keeps it going. Play begins a piece and resets the turns held in
 * current, last and loopCntOfCurMusic; SwitchMusicLogic waits for silence, then repeats the piece
 * or changes to the next. The setters alter the same fields without starting a sound, so what they
 * set is heard only at a later switch.
 */
namespace Highmarch.Client;

// The music of the scenes: each has a piece of its own that takes turns with the sounds of the land.
public sealed partial class GameMain
{
    private const string Woods = "WYX_forest_loop", Field = "ZqtM_Field_Loop", Map = "ZqtM_Map_Loop", Explore = "HeroExplore",
        Desert = "wyx_desertmap_music_final", DesertAir = "wyx_desertmap_ambient_final";
    private const string HeroAudio = "Audio/Hero/", AvaAudio = "Audio/Ava/";
    private const int DesertAirTimes = 4;

    private static readonly string[] ChapterPieces = ["PVE Chapter1 Mountain", "PVE Chapter2 Grassland", "PVE Chapter3 Coastline", "WYX_Holy_Irish_loop"];

    /// <summary>
    /// Despite its name, last holds the piece whose turn comes next: Play puts the woods there, and
    /// outside the desert a switch swaps the two.
    /// </summary>
    private (string Name, string Type) current = ("", ""), last = ("", "");

    /// <summary>How often the current piece still plays in a row, this time included.</summary>
    private int loopCntOfCurMusic;

    public (string Name, string Type) Music => current;
    public string getCurMusicName() => current.Name;
    public string getLastMusicName() => last.Name;
    public void setCurMusicName(string name, string type) => current = (name, type);
    public void setLastMusicName(string name, string type) => last = (name, type);
    public int getLoopCntOfCurMusic() => loopCntOfCurMusic;
    public void setLoopCntOfCurMusic(int count) => loopCntOfCurMusic = count;

    public void RefreshSceneMusic() => PlaySceneMusic(curScenceLevel);

    /// <summary>Plays a piece once; then the woods take their turn.</summary>
    public void PlayMusic(string fileName, string audioType) => Play(fileName, audioType);

    private void PlaySceneMusic(int level)
    {
        try
        {
            switch (level)
            {
                case CITY_SCENCE_LEVEL or FIELD_SCENCE_LEVEL: Play(Field, TextureType.AUDIO); break;
                case WORLD_SCENCE_LEVEL: Play(Map, TextureType.AUDIO); break;
                case CAMPAIGNMAP_SCENE_LEVEL: Play(PveController.Instance.GetActivHidenBossNum() >= 1 ? "PVE World Map 2" : "PVE World Map 1", TextureType.AUDIO_PVE); break;
                // The remainder picks the piece: id 6 gives 6 % 4 = 2, the coastline. A negative
                // remainder fails the guard, no case matches, and the music stays as it is.
                case CHAPTERMAP_SCENE_LEVEL when m_curChapterId % ChapterPieces.Length is >= 0 and var piece: Play(ChapterPieces[piece], TextureType.AUDIO_PVE); break;
                case HERO_EXPLORE_LEVEL: Play(Explore, HeroAudio); break;
                case ALLIANCE_BOSS_LEVEL: Play("wyx ally dungeon 1.1f cave", TextureType.AUDIO_PVE); break;
                case AVA_MINIMAP_LEVEL: Play(Desert, AvaAudio, times: 0); break;
                case HERO_DESTINY_FLAME: Play("HeroHouse", HeroAudio, true); break;
            }
        }
        catch (Exception e)
        {
            // The exception ends here, so a piece that fails to start is reported as not fatal and
            // the caller goes on.
            VeskNet.reportErrorToServer("GameMain.PlaySceneMusic", null, "Client Exception", e.Message, false);
        }
    }

    private void Play(string name, string type, bool loop = false, int times = 1)
    {
        // The sound starts before the fields change: if this call throws, the turns of the earlier
        // piece stand.
        SoundMgr.Instance.PlayMusic(name, loop, type);
        (current, last, loopCntOfCurMusic) = ((name, type), (Woods, TextureType.AUDIO), times);
    }

    /// <summary>Every frame: when the music has ended, the next piece begins.</summary>
    internal void SwitchMusicLogic()
    {
        if (SoundMgr.Instance.IsMusicPlaying() || current.Name == "") return;
        // The count includes the play that has just ended, so 3 gives three plays: 3 to 2, 2 to 1,
        // then the switch. Both 0 and 1 mean once.
        if (loopCntOfCurMusic > 1) loopCntOfCurMusic--;
        else if (current.Name is Desert or DesertAir)
        {
            // The two desert pieces follow only each other; setting last as well drops the woods
            // that Play had put there.
            current = last = (current.Name == Desert ? DesertAir : Desert, AvaAudio);
            loopCntOfCurMusic = Times(current.Name);
        }
        else
        {
            (current, last) = (last, current);
            loopCntOfCurMusic = Times(current.Name);
        }
        SoundMgr.Instance.PlayMusic(current.Name, false, current.Type);
    }

    /// <summary>
    /// Next excludes its upper bound, so the woods play 3 or 4 times. So does a chapter piece when
    /// its turn returns, though Play starts it with a single one.
    /// </summary>
    private static int Times(string name) => name switch
    {
        Field or Map or Explore => 1,
        Desert => 0,
        DesertAir => DesertAirTimes,
        _ => Random.Shared.Next(3, 5),
    };
}
