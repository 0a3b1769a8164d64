/*
 * Makes an effect from its path and adds a SfxAboveUI to the effect's node, which from then on
 * keeps the drawing order and counts down the playing time. The other two methods build on the
 * CreateUISfx without the ref parameter: one also hands out the node, and the other also assigns
 * the panel to nested effects. An unknown path gives null or leaves the caller's variable alone,
 * and nothing is thrown here.
 */
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// Creates effects on pages, on top of a panel. When an effect ends, its node is deactivated. Activate the node to play the effect again.
/// </summary>
public static class WorldUISfxHelper
{
    /// <summary>
    /// These paths go to Effects.Make as they are, so each has to match the name of an existing
    /// effect exactly. A wrong one shows up only as a null result when the effect is created.
    /// </summary>
    public const string UI_SFX_CITY_BUILDING_HINT = "UISfx/effect_ui_circle_pfb";
    public const string UI_SFX_SKILL_UP = "UISfx/effect_ui_levelup_skill_pfb";
    public const string UI_SFX_SKILL_LEVEL_UP = "UISfx/effect_ui_levelup_skill2_pfb";
    public const string UI_SFX_STAR_UP = "UISfx/effect_ui_shengjie_pfb";
    public const string UI_SFX_STUDY_SKILL = "UISfx/effect_ui_jinengxidepart1_pfb";
    public const string UI_SFX_STIDY_SKILL_TWO = "UISfx/effect_ui_jinengxidepart2_pfb";
    public const string UI_SFX_HERO_LEVEL_UP_ONCE = "UISfx/effect_ui_levelup_book_pfb";
    public const string UI_SFX_HERO_LEVEL_UP_TIMES = "UISfx/effect_ui_levelup_bookloop_pfb";
    public const string UI_SFX_HERO_LEVEL_UP_CARD = "UISfx/effect_ui_levelup_card_pfb";
    public const string UI_SFX_CAMP_LEVEL_UP = "UISfx/effect_cj_judianshengji2_pfb";
    public const string UI_SFX_BANQUET_TOAST = "UISfx/effect_ui_jingjiu_pfb";
    public const string UI_SFX_BANQUET_DRINK = "UISfx/effect_ui_hejiu_pfb";
    /// <summary>
    /// Has the same last part as WorldSfxHelper.SFX_BANQUET but another folder: this one is for
    /// pages, the other for the world.
    /// </summary>
    public const string UI_SFX_BANQUET = "UISfx/effect_fireworks_jiuyan_pfb";
    public const string UI_SFX_ADVANCE_TITLE = "UISfx/effect_ui_guanjie_pfb";
    public const string UI_SFX_CHANGE_TITLE = "UISfx/effect_ui_guanzhi_pfb";
    public const string UI_SFX_GUILD_SALARUY = "UISfx/effect_ui_JT_fenglu_pfb";
    public const string UI_SFX_LEVLEUP_HERO = "UISfx/effect_ui_levelup_hero_pfb";
    public const string UI_SFX_SOULSHOP_HERO = "UISfx/effect_ui_glow7_pfb";
    public const string UI_SFX_SOULSHOP_DISCOUNT = "UISfx/effect_ui_glow8_pfb";
    public const string UI_SFX_SOULSHOP_LIGHT = "UISfx/effect_ui_light2_pfb";
    public const string UI_SFX_GUILD_DONATE1 = "UISfx/effect_ui_JT_juanzeng1_pfb";
    public const string UI_SFX_GUILD_DONATE2 = "UISfx/effect_ui_JT_juanzeng2_pfb";
    public const string UI_SFX_GUILD_DONATE3 = "UISfx/effect_ui_JT_juanzeng3_pfb";
    public const string UI_SFX_GUILD_CREATE = "UISfx/effect_ui_JTcreate_pfb";
    public const string UI_SFX_BIOGRAPHY_START = "UISfx/effect_ui_guide-quad2_pfb";
    public const string UI_SFX_FORCERESOURCE = "UISfx/effect_ui_circle3_pfb";
    public const string UI_SFX_MAIN_UI_GUILD_SALARY = "UISfx/effect_ui_glow1_pfb";
    public const string UI_SFX_CITYNAMESFX = "UISfx/effect_ui_cityname_pfb";
    public const string UI_SFX_SKILL_SLIDER = "UISfx/effect_ui_bs_wuweiSlider_pfb";
    public const string UI_SFX_SKILL_BAOJI = "UISfx/effect_ui_SkillBall_baoji_pfb";
    public const string UI_SFX_SKILL_DUNWU = "UISfx/effect_ui_SkillBall_dunwu_pfb";
    public const string UI_SFX_SKILL_LEVELUP = "UISfx/effect_ui_SkillBall3_pfb";
    public const string UI_SFX_SKILL_NOLEVELUP = "UISfx/effect_ui_SkillBall2_pfb";
    public const string UI_SFX_SKILL_LERAN_SKILL_RIGHT = "UISfx/effect_ui_SkillBall1_pfb";
    public const string UI_SFX_SKILL_LERAN_SKILL_LEFT = "UISfx/effect_ui_SkillBall1s_pfb";
    public const string UI_SFX_SOUL_GET_HERO = "UISfx/effect_ui_Soul_Get_Hero_pfb";
    public const string UI_SFX_FORGE_SUCCESS_MAIN = "UISfx/effect_ui_forge_success_main_pfb";
    public const string UI_SFX_TUTORIAL_CHOOSE_FORCE_AWARD = "UISfx/effect_ui_ruoshijiangli_pfb";
    /// <summary>
    /// The path of the first step has no step number, unlike those of steps 2 to 4, so the paths
    /// can't be put together from the number.
    /// </summary>
    public const string UI_SFX_FORGE_STEP_1 = "UISfx/effect_ui_forge_success_pfb";
    public const string UI_SFX_FORGE_STEP_2 = "UISfx/effect_ui_forge_step2_pfb";
    public const string UI_SFX_FORGE_STEP_3 = "UISfx/effect_ui_forge_step3_pfb";
    public const string UI_SFX_FORGE_STEP_4 = "UISfx/effect_ui_forge_step4_pfb";
    public const string UI_SFX_BATTE_DROP_POINT = "UISfx/MyFormation_Block-next_pfb";

    /// <summary>
    /// Creates an effect as a child of <paramref name="parentNode"/>. If there is no effect with this path, returns null and leaves <paramref
    /// name="sfxObject"/> unchanged.
    /// </summary>
    public static SfxAboveUI? CreateUISfx(string path, Node? parentNode, Panel? parentPanel, ref Node? sfxObject)
    {
        // The variable is assigned only on success. A caller that uses it again for another effect
        // still holds the earlier node after a failure, so the returned null is what tells the two
        // cases apart.
        if (CreateUISfx(path, parentNode, parentPanel) is not { } above)
            return null;
        sfxObject = above.Node;
        return above;
    }

    public static SfxAboveUI? CreateUISfx(string path, Node? parentNode = null, Panel? parentPanel = null)
    {
        if (Effects.Make(path, parentNode) is not { } effect)
            return null;
        // Endless effects have a negative length, and SfxAboveUI doesn't end an effect whose
        // LifeTime is 0 or less, so the length can be passed on unchanged. DestroySelf stays
        // false, which is why the node is only deactivated at the end and can be played again:
        // enabling it sets the timer back to 0.
        var above = effect.Node.Add(new SfxAboveUI { LifeTime = effect.Length });
        // The setter arranges the drawing order at once. With null it does nothing, and the effect
        // gets no panel from it until the caller assigns a ParentPanel later.
        above.ParentPanel = parentPanel;
        return above;
    }

    /// <summary>
    /// Creates an effect that contains other effects. Draws all of them above <paramref name="parentPanel"/>. For a single effect, use
    /// <c>CreateUISfx</c> instead.
    /// </summary>
    public static void CreateUISfxInChild(string path, Node? parentNode, Panel? parentPanel, ref Node? sfxObject)
    {
        if (CreateUISfx(path, parentNode, parentPanel, ref sfxObject) is not { } outer)
            return;
        // Inactive nodes are included so that parts which appear only later in the effect also
        // have their panel by then. Nested effects without a SfxAboveUI are not touched.
        foreach (var above in outer.Node.AllBelow<SfxAboveUI>(includeInactive: true))
            above.ParentPanel = parentPanel;
    }
}
