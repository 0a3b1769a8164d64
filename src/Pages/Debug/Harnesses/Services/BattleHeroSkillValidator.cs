using Hufu.BattleView;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Creates every skill and logs an error for each missing effect or projectile.</summary>
[Harness("skills", "whether all that the skills show is there")]
public sealed class BattleHeroSkillValidator : Component
{
    protected override void OnStart() => Log.Info($"{BattlePreview.CheckSkillPreloads()} skills were checked");
}
