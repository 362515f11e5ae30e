using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Kettlorum.Tools;

/// <summary>Only a literal becomes words by itself: any other string may be a text's identifier or what somebody has written.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class WordsRule : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new(
        "WORDS", "Identifier or words?", "Say 'new Words(...)' if this is a text's identifier, and '$\"{...}\"' if it is what somebody has written", "Texts",
        DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [rule];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterOperationAction(Check, OperationKind.Conversion);
    }

    static void Check(OperationAnalysisContext context)
    {
        var conversion = (IConversionOperation)context.Operation;
        if (conversion is { OperatorMethod.ContainingType.Name: "Words", Operand.Type.SpecialType: SpecialType.System_String } && !IsLiteral(conversion.Operand))
            context.ReportDiagnostic(Diagnostic.Create(rule, conversion.Operand.Syntax.GetLocation()));
    }

    static bool IsLiteral(IOperation text) => text switch
    {
        ILiteralOperation => true,
        IConditionalOperation { WhenFalse: { } other } choice => IsLiteral(choice.WhenTrue) && IsLiteral(other),
        ISwitchExpressionOperation choice => choice.Arms.All(static arm => IsLiteral(arm.Value)),
        _ => false,
    };
}
