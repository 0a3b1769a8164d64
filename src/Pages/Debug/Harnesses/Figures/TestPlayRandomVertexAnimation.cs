using Hufu.BattleView;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Plays a random animation on each of the figures below its node.</summary>
public sealed class TestPlayRandomVertexAnimation : Component
{
    private List<VertexAnim>? _anims;

    /// <summary>Only figures up to this index are animated. 0 or less animates all of them.</summary>
    public int NumOfPlay { get; set; }

    public void play()
    {
        for (var i = 0; i < Anims().Count && (NumOfPlay <= 0 || i <= NumOfPlay); i++)
        {
            var names = Anims()[i].AnimNameList;
            Anims()[i].play(names[Chance.Any.Next(names.Count)], isLoop: true);
        }
    }

    public void stop() => Anims().ForEach(static anim => anim.stop());

    private List<VertexAnim> Anims() => _anims ??= Node.AllBelow<VertexAnim>();
}
