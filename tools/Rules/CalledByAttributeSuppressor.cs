/*
 * Suppresses the unused-member diagnostic on symbols that carry an attribute whose base class is
 * named MarkAttribute. Each reported diagnostic is traced from its location to the syntax node and
 * from there to the declared symbol, whose attributes decide.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Hufu.Rules;

/// <summary>
/// Turns off the warning "unused method" for methods that are called by reflection. Such methods have an attribute, for example <c>[Hears]</c>.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class CalledByAttributeSuppressor : DiagnosticSuppressor
{
    private const string UnusedMember = "IDE0051";
    private const string BaseClassOfAttributes = "MarkAttribute";

    private static readonly SuppressionDescriptor rule = new("HUFU003", UnusedMember, "The servers call this method by its attribute.");

    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions { get; } = [rule];

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        foreach (var diagnostic in context.ReportedDiagnostics)
        {
            if (diagnostic.Location.SourceTree is not { } file)
                continue;
            var place = file.GetRoot(context.CancellationToken).FindNode(diagnostic.Location.SourceSpan);
            var member = context.GetSemanticModel(file).GetDeclaredSymbol(place, context.CancellationToken);
            // Only the direct base class counts, and only its simple name is compared, so an
            // attribute that derives from MarkAttribute through another class has no effect. If
            // the node declares no symbol, the warning stays.
            if (member?.GetAttributes().Any(static attribute => attribute.AttributeClass?.BaseType?.Name == BaseClassOfAttributes) == true)
                context.ReportSuppression(Suppression.Create(rule, diagnostic));
        }
    }
}
