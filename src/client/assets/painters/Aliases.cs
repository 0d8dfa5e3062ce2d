/*
 * Spares the painters from drawing the same picture twice: each pair in the table gives a painting
 * a further name. Enter cuts the table into lines and passes both names to PaintingBook.Also,
 * which looks up the right one and stores the same Painting under the left one. PaintingBook.All
 * calls it after its chapters, because a name must already be known to the book before it can be
 * lent out. A wrong pair throws while the book is being made, not when a screen first asks for the
 * picture.
 */
namespace Highmarch.Client;

/// <summary>Names of single screens that show a picture known under another name.</summary>
internal static class Aliases
{
    /// <summary>
    /// One pair a line: the new name on the left, a name the book can already find on the right.
    /// Case counts, and spaces, plus signs and endings such as .dds belong to the name. The left
    /// name must not be entered yet, neither by a chapter nor further up, since Dictionary.Add
    /// throws on a second entry. The right one may be known only to a rule; if it is itself an
    /// alias, its line must stand above. An alias takes over size, border and scale too, so a
    /// target of other proportions changes how the screen looks.
    /// </summary>
    const string Pairs = """
        gearMenuBack = ui_bg_wood
        swords = thing_swords
        position1-1 = post_flag1
        position2-1 = post_flag2
        position3-1 = post_flag3
        position4-1 = post_flag4
        position5-1 = post_flag5
        gems = chrome_gems
        plus = green_add
        Most-Popular = Most-Popular_old
        Best-Value = Best-Value_old
        paymentBack = rank_single_background
        listbackground = rank_single_background
        paymentSelectBack = square_blackorg
        button-pve-bg = RoundButton_Blue
        Online_icon = RoundButton_Green
        Offline_icon = RoundButton_gray
        alliancewall_Delete = payment_close
        alliancewall_Delete2 = payment_close
        1city = lv1
        2city = lv2
        3city = lv3
        4city = lv4
        Login_normal = type_box
        Login_down = items_frame
        btn_g+base = button_60_green_normal
        btn_g+press = button_60_green_down
        claim_normal = button_60_blue_normal
        claim_down = button_60_blue_down
        button_blue = button_60_blue_normal
        button_blue_down = button_60_blue_down
        Verification_Button = button_60_blue_normal
        Campaign_Settlement_Skip = button_60_brown_normal
        facebook_buttonUp = button_60_blue_normal
        facebook_buttonDown = button_60_blue_down
        Forging_button = button_60_Orange_normal
        Forging_button_down = button_60_Orange_down
        map_icon_button = RoundButton_Blue
        map_icon_button_down = March_down
        map_icon_button_Paper = RoundButton_Green
        map_icon_button_Paper_down = March_down
        btn_deconstruct = thing_hammer
        btn_destroy = thing_fire
        ui_paper_bottomEmail = ui_paper_bottom
        ui_bg_gear = ui_bg_wood
        Migrate_Email_InputBackGround = type_box
        Login_kuang = type_box
        Splitter_thick = between line
        bg_line_bright = between line
        Decorative_strips2 = between line
        ui_hero_paper_wen = between line
        bg_ui_second_chapter = bg_ui_second_layer
        ui_hero_hp_details = bg_ui_second_layer
        button_score_bg = bg_ui_second_layer
        button_score_chapter = bg_ui_second_layer
        eventcenter_Begin_tiao = Brown_Gradients
        Beginners-offer_tiao = Brown_Gradients
        ui_hero_tiao = Brown_Gradients
        timeleft_ditu = Brown_Gradients
        red_ditu = square_red
        title_colour = Orange_Gradients
        Quest_kuang1 = Quest_kuang
        Quest_kuang2 = Quest_kuang
        quest_pointkuang = Quest_kuang
        Quest_Page = payment_Backplane
        pic_square = items_frame
        skillbg_default = items_frame
        lizisankai_0000 = tongyongbaopo0000
        lizisankai_0001 = tongyongbaopo0001
        lizisankai_0002 = tongyongbaopo0002
        lizisankai_0003 = tongyongbaopo0003
        lizisankai_0004 = tongyongbaopo0004
        lizisankai_0005 = tongyongbaopo0005
        ui_hero_ex_framebg = type_box
        ui_hero_ex_box = thing_chest
        ui_hero_bar = progress_bar2_rate
        ui_hero_bar_elevate = payment_Progressbar_Orange
        ui_hero_hpbg1 = ui_paper_bottom
        ui_hero_assign_bg = hero_back_1
        ui_hero_awake_bg_frame1 = popup1_transparent
        Accelerant_panel = payment_Backplane
        Mysterious_property = Properties_box
        Success_rate = progress_bar_bottom
        Success_rate_cursors = Pointing_arrow_down
        Points_collected = thing_coin
        lv_The-progress-bar1_HD = progress_bar2_rate
        lv_The-progress-bar2_HD = progress_bar_bottom
        Button_UserInfo_lv = Shield
        Button_UserInfo_lv_HD = Shield
        Shield1 = Shield
        chestFrame = Decorative_frame
        icon_default_bg = items_frame
        bi_13_p1 = bi_13
        DailyQuestResetGear = thing_anvil
        DailyQuestFightPlayer = thing_swords
        DailyQuestFightPict = Barbarian_2_1
        level_up = thing_star
        level_up_bg = payment_light
        redHalo = Light_red
        quest_point = RedDot
        shared_Up = newemail_jiantoushang
        shared_Up2 = newemail_jiantoushang
        Slider_Up = button_Drag feet_normal
        Lion_Eyes = thing_lion
        Beginners-offer_gamble = thing_chest
        NewRecallEventDailyLogin_Icon = thing_gift
        NewRecallEvent_Offer = thing_gift
        monthlyCard_title = Orange_Gradients
        Landmarks = thing_flag
        Aperture_dark = Light_black
        tips_01 = ui_chat_white
        tishi_boss = ui_chat_yellow
        worldboss = bigpotrait_Dragon
        character_sorceress_images = character_Sorceress
        skull_of_the_staff = thing_skullstaff
        breath2420002 = smoke
        breath2420003 = smoke
        pp241000100000 = smoke
        qinghuo_01 = thing_fire
        DH_glow.dds = Aperture_Light
        flash_arcane_05.dds = BlueLight
        character_sorceress_images-face = glow
        Roziri300 = RoziriCave_3_1
        Food301 = collectResFood_2
        Wood302 = collectResWood_2
        Stone303 = collectResStone_2
        Ore304 = collectResOre_2
        Gold310 = collectResGold_2
        PictCamp51 = Barbarian_2_1
        RaiderCamp51 = Barbarian_5_1
        Grassland10 = w_10_2_1
        Lake11 = w_11_2_1
        Wood20 = w_20_2_1
        Hills30 = w_30_2_1
        Mountain40 = w_40_2_1
        trumpet = thing_horn
        tongyongbaopo0006 = tongyongbaopo0005
        report-tactics = thing_swords
        report-courage = thing_heart
        report-speed = thing_hourglass
        stamina = thing_greenpotion
        newStamina = thing_bluepotion
        Diamond = thing_gem
        100_06 = Black_Gradients
        """;

    /// <summary>
    /// Call it once for a book, after whatever enters the right-hand names; a second call would
    /// throw at the first pair. The Painting keeps its own Name, and PaintedPictures files textures
    /// under that Name, so Login_down and pic_square, both items_frame, share one texture and its
    /// rasters.
    /// </summary>
    public static void Enter(PaintingBook book)
    {
        // Trimming also takes off the carriage return that stays behind if the source has Windows
        // line ends; otherwise it would become part of the right-hand name and the lookup would
        // fail. Empty lines drop out, so pairs may be set apart by them.
        foreach (var line in Pairs.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            // The spaces are part of the separator, so a name may hold a bare equals sign or
            // single spaces, as "between line" does. A line without the separator gives -1, and
            // the slice below then throws.
            int at = line.IndexOf(" = ", StringComparison.Ordinal);
            // The 3 skips the separator's own length. For "1city = lv1" at is 5, so the name is
            // the first five characters, "1city", and the target starts at 8, "lv1".
            book.Also(line[..at], line[(at + 3)..]);
        }
    }
}
