using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Kettlorum.Tools;

/// <summary>What the player reads is written as his language writes numbers. A plain string does not know it: 1500, or 1,500 to a German.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class NumbersRule() : Rule(plain)
{
    static readonly DiagnosticDescriptor plain = Error(
        "NUMBERS", "Whose numbers?", "Write 'label.Words = $\"...\"' or 'Numbers.Say(...)': a plain string does not know how the player's language writes numbers");

    private protected override void Watch(AnalysisContext context)
    {
        context.RegisterOperationAction(CheckHole, OperationKind.Interpolation);
        context.RegisterOperationAction(CheckCall, OperationKind.Invocation);
    }

    static void CheckHole(OperationAnalysisContext context)
    {
        var hole = (IInterpolationOperation)context.Operation;
        // Words take their strings apart, and write each number themselves.
        if (hole.Parent is not IInterpolatedStringOperation { Parent: not IInterpolatedStringHandlerCreationOperation } text || !IsNumber(hole.Expression.Type)) return;
        var format = (hole.FormatString as ILiteralOperation)?.ConstantValue.Value as string ?? "";
        // "07" is no number but the face of a clock. Groups of three are for people, wherever the string goes.
        var isClock = format.Length > 1 && format.All(static sign => sign == '0');
        if (!isClock && (format.StartsWith("N") || format.StartsWith("#,") || IsRead(text))) context.ReportDiagnostic(Diagnostic.Create(plain, hole.Syntax.GetLocation()));
    }

    static void CheckCall(OperationAnalysisContext context)
    {
        var call = (IInvocationOperation)context.Operation;
        if (call.TargetMethod is { Name: "Text", ContainingType.Name: "Numbers" } && IsRead(call)) context.ReportDiagnostic(Diagnostic.Create(plain, call.Syntax.GetLocation()));
    }

    /// <summary>It goes to a label, or into a gap of a text.</summary>
    static bool IsRead(IOperation text)
    {
        var part = text;
        while (part.Parent is IConditionalOperation or IBinaryOperation or IConversionOperation or ISwitchExpressionArmOperation or ISwitchExpressionOperation or ICoalesceOperation or IInterpolationOperation
            or IInterpolatedStringOperation { Parent: not IInterpolatedStringHandlerCreationOperation }) part = part.Parent;
        return part.Parent switch
        {
            ISimpleAssignmentOperation { Target: IPropertyReferenceOperation { Property: { Name: "Text", ContainingType.Name: "Label" } } } => true,
            IArgumentOperation { Parent: IObjectCreationOperation { Type.Name: "LocalizationReplaceDTO" } } => true,
            _ => false,
        };
    }

    static bool IsNumber(ITypeSymbol? type) => type?.SpecialType is >= SpecialType.System_SByte and <= SpecialType.System_Double;
}
