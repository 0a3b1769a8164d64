using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCaseOrderer(typeof(Hufu.Play.Tests.TestOrder))]

namespace Hufu.Play.Tests;

/// <summary>
/// Runs the tests of a class by their names. Many classes share one game, and the runner's own order changes with the folder of the
/// checkout, so that a failure could not be repeated elsewhere.
/// </summary>
public sealed class TestOrder : ITestCaseOrderer
{
    public IReadOnlyCollection<TTestCase> OrderTestCases<TTestCase>(IReadOnlyCollection<TTestCase> testCases)
        where TTestCase : notnull, ITestCase =>
        [.. testCases.OrderBy(static test => test.TestCaseDisplayName, StringComparer.Ordinal)];
}
