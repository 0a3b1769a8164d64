using Hufu.Tables;

namespace Hufu.Game.Tutorial;

/// <summary>What the condition of a tutorial row can ask: how far the player has come.</summary>
public sealed class TutorialExpressionData(int lastId) : ExpressionBase
{
    public bool Always() => true;

    public bool IsDone(int id) => lastId >= id;
}
