using Hufu.BattleView;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Builds every skill and logs an error for each effect or shot that it can't find.</summary>
[Harness("skills", "whether all that the skills show is there")]
public sealed class BattleHeroSkillValidator : Component
{
    protected override void OnStart() => Log.Info($"{BattlePreview.CheckSkillPreloads()} skills were checked");
}
