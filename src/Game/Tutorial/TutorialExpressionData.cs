using Hufu.Tables;

namespace Hufu.Game.Tutorial;

/// <summary>The functions that the condition of a tutorial row can use to check the player's progress.</summary>
public sealed class TutorialExpressionData(int lastId) : ExpressionBase
{
    public bool Always() => true;

    public bool IsDone(int id) => lastId >= id;
}
