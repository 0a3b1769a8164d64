-- A question that the player can switch off for the page that asks it.

local Question = {}

-- Longer texts begin at the left.
local oneLine = 56

function Question:_init_()
    self:setAnimationTransition('_show', 'message_box_in')
    self:setAnimationTransition('_hide', '@message_box_in')
    self.message = self:label('MessageLabel')
    self.quiet = self:toggle('Quiet')
    self.yes = self:button('YesButton')
    self.yes.Click:Set(function() self:answer(true) end)
    self:button('NoButton').Click:Set(function() self:answer(false) end)
    Events.Of(self:node('ColliderBackground')).Click:Set(function() self:tryBack() end)
end

function Question:_prepare_()
    local question = self:initialData()
    self.callback = question.Callback
    self.quiet.Value = false
    self.message.Text = question.Message
    self.message.Align = self.message.PrintedHeight > oneLine and 'Left' or 'Center'
    self.yes.Text = question.OkBtnLabel or Util._T('LOC_UI_FONT_SANS_COMMON_OK_LABEL')
end

-- The first answer counts; taps while the box vanishes change nothing.
function Question:answer(isYes)
    local asking = self:initialData().PageName
    if isYes and self.quiet.Value and asking then
        MessageBoxToggleConfirmHelper.InsertPageOpenInfo(asking)
    end
    self:hide()
    local callback = self.callback
    self.callback = nil
    if callback then
        callback(isYes)
    end
end

function Question:tryBack()
    if self:initialData().CanCancel then
        self:hide()
    end
    return true
end

return Question
