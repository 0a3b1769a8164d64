using Hufu.Battle;
using Hufu.Game.Core;
using Hufu.Game.Settings;

namespace Hufu.BattleView;

/// <summary>
/// Provides the effects of a battle, such as sparks and dust. If an effect has a variant for the current quality setting, that variant is used. Call
/// <see cref="PerformPreload"/> before the fight to create the effects that the fight will need. This avoids allocating memory for them during the
/// fight.
/// </summary>
internal sealed class BattleResLoader
{
    /// <summary>
    /// Minimum number of copies of each skill effect that are created before a fight. A skill can hit a whole legion at once, and may then need one
    /// copy for each soldier.
    /// </summary>
    private const int VictimsOfASkill = 16;

    private readonly Dictionary<string, string> variants;

    public BattleResLoader(Marks marks)
    {
        var templates = new EffectReader(marks).Read(ResourceManager.getResource<string>("BattleSfx/effects") ?? "");
        var suffix = GetSuffixByQuality();
        variants = templates.Keys.Where(name => name.EndsWith(suffix, StringComparison.Ordinal)).ToDictionary(name => name[..^suffix.Length]);
        Factory = new SfxFactory(templates);
    }

    public SfxFactory Factory { get; }

    public static string GetSuffixByQuality() => SettingManager.Instance.QualityPlanSetting switch
    {
        QualityPlan.PLAN_LOW => "_Low",
        QualityPlan.PLAN_MEDIUM => "_Medium",
        _ => "_High",
    };

    public EffectTemplate? Find(string name) => Factory.Load(Variant(name));

    public SfxBase? CreateSceneSfx(string name, bool autoCreate) => Factory.CreateSfx(Variant(name), autoCreate);

    /// <summary>
    /// Creates the effects that a fight will need. For normal hits, creates only one effect for every two soldiers, because not all soldiers hit at
    /// the same time.
    /// </summary>
    public void PerformPreload(BattlePreloads preloads)
    {
        foreach (var (name, count) in preloads.LegionHitEffects)
            Factory.Prepare(Variant(name), count / 2);
        foreach (var (name, count) in preloads.SceneSfxs)
            Factory.Prepare(Variant(name), Math.Max(count, VictimsOfASkill));
    }

    private string Variant(string name) => variants.GetValueOrDefault(name, name);
}
